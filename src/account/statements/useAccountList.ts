import type { Action } from '@reduxjs/toolkit'
import { useEffect } from 'react'
import { activeAccountSelector } from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'

/** Asks for a list of the account on screen, and anew with each record of an account that takes its place. */
export function useAccountList(ask: () => Action) {
  const account = useAppSelector(activeAccountSelector)
  useEffect(() => {
    if (account) store.dispatch(ask())
  }, [account, ask])
  return () => void store.dispatch(ask())
}
