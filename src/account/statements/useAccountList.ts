import type { Action } from '@reduxjs/toolkit'
import { useEffect, useRef } from 'react'
import { activeAccountSelector } from '@/account/zolvaSlice'
import type { RequestOptions } from '@/core/gateway/types'
import { store, useAppSelector } from '@/core/store'
import { useLatestCallback } from '@/ui/useLatestCallback'
import { useRefreshOnForeground } from '@/ui/useRefreshOnForeground'

/**
 * Loads a list of the active account, and again whenever the account's data changes. `createLoadAction` returns the
 * action that loads the list.
 * A transfer may be listed minutes later. So the list also reloads in the background when the app returns to the
 * foreground.
 * Returns a function that loads the list again.
 */
export function useAccountList(createLoadAction: (options?: RequestOptions) => Action) {
  const account = useAppSelector(activeAccountSelector)
  const askedWith = useRef('')
  const loadIfChanged = useLatestCallback(() => {
    const record = JSON.stringify(account)
    if (account && record !== askedWith.current) store.dispatch(createLoadAction())
    askedWith.current = record
  })
  useEffect(() => loadIfChanged(), [loadIfChanged, account])
  useRefreshOnForeground(() => account && store.dispatch(createLoadAction({ silent: true })))
  return () => void store.dispatch(createLoadAction())
}
