import type { Action } from '@reduxjs/toolkit'
import { useEffect } from 'react'
import { activeAccountSelector } from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'

/**
 * Asks for a list of the account on screen, and anew once the lender tells something else of it. Whoever has only looked at
 * another app gets the same record again.
 */
export function useAccountList(ask: () => Action) {
  const account = useAppSelector(activeAccountSelector)
  const record = account && JSON.stringify(account)
  useEffect(() => {
    if (record) store.dispatch(ask())
  }, [record, ask])
  return () => void store.dispatch(ask())
}
