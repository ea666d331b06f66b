import type { Action } from '@reduxjs/toolkit'
import { useEffect, useRef } from 'react'
import { activeAccountSelector } from '@/account/zolvaSlice'
import { loadingSelector } from '@/core/appSlice'
import type { RequestOptions } from '@/core/gateway/types'
import { store, useAppSelector } from '@/core/store'
import { useLatestCallback } from '@/ui/useLatestCallback'
import { useRefreshOnForeground } from '@/ui/useRefreshOnForeground'

/**
 * Loads a list of the active account, such as its transactions, when the calling screen opens. Loads it again when the
 * account's data changes, and when the customer returns to the app.
 * `createLoadAction` returns the redux action that loads the list. The returned function loads the list once more.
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
  // A transfer may be listed minutes later.
  useRefreshOnForeground(() => account && refresh())
  return () => void store.dispatch(createLoadAction())
}
