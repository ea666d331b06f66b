import type { Action } from '@reduxjs/toolkit'
import { useEffect, useRef } from 'react'
import { activeAccountSelector } from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'
import { useLatest } from '@/ui/useLatest'

/**
 * Asks for a list of the account on screen, and anew once the lender tells something else of it. Whoever has only looked at
 * another app gets the same record again: then only a list that is missing is asked for.
 */
export function useAccountList(ask: () => Action, isMissing: boolean) {
  const account = useAppSelector(activeAccountSelector)
  const askedWith = useRef('')
  const askIfDue = useLatest(() => {
    const record = JSON.stringify(account)
    const isNew = record !== askedWith.current
    askedWith.current = record
    if (account && (isNew || isMissing)) store.dispatch(ask())
  })
  useEffect(() => askIfDue(), [askIfDue, account])
  return () => void store.dispatch(ask())
}
