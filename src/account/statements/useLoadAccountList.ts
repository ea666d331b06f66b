import type { Action } from '@reduxjs/toolkit'
import { useEffect, useRef } from 'react'
import { activeAccountSelector } from '@/account/zolvaSlice'
import { loadingSelector } from '@/core/appSlice'
import type { RequestOptions } from '@/core/gateway/types'
import { store, useAppSelector } from '@/core/store'
import { useLatestCallback } from '@/ui/useLatestCallback'
import { useRefreshOnForeground } from '@/ui/useRefreshOnForeground'

/**
 * Loads a list of the active account when the calling screen opens, and again whenever the account's data changes.
 * `createLoadAction` returns the redux action that loads the list. Returns a function that loads the list once more.
 * A transfer may be listed minutes later. So the list also reloads in the background when the customer returns to the
 * app.
 */
export function useLoadAccountList(createLoadAction: (options?: RequestOptions) => Action) {
  const account = useAppSelector(activeAccountSelector)
  const askedWith = useRef('')
  // Doesn't cover a list that the customer is reading. If the overlay is shown already, it stays until the list is new.
  const refresh = () =>
    store.dispatch(createLoadAction({ silent: !!askedWith.current && !loadingSelector(store.getState()) }))
  const loadIfChanged = useLatestCallback(() => {
    const record = JSON.stringify(account)
    if (account && record !== askedWith.current) refresh()
    askedWith.current = record
  })
  useEffect(() => loadIfChanged(), [loadIfChanged, account])
  useRefreshOnForeground(() => account && refresh())
  return () => void store.dispatch(createLoadAction())
}
