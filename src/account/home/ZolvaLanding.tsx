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
  // The overlay would cover what has opened over this screen, too.
  return <Loading show={useIsFocused()} />
}
