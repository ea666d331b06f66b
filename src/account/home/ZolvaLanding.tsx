import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback } from 'react'
import { initPrompt, promptStateSelector } from '@/account/prompt/promptSlice'
import { store, useAppSelector } from '@/core/store'
import { Loading } from '@/ui/feedback/Loading'

/** Stands between a login and the account home while it is found out what the customer is to be asked. */
export function ZolvaLanding() {
  const { isLogin } = useAppSelector(promptStateSelector)
  useFocusEffect(
    useCallback(() => {
      if (!isLogin) store.dispatch(initPrompt())
    }, [isLogin]),
  )
  // Whatever has opened over it is free to be used.
  return <Loading show={useIsFocused()} />
}
