import {
  StackActions,
  useNavigation,
  useRoute,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { useLatestCallback } from '@/ui/useLatestCallback'

/**
 * Returns a function that closes the screen that uses this hook. Screens above it stay open. The lowest screen of a
 * stack can't be closed.
 */
export function useCloseThisScreen() {
  const { dispatch, getState } = useNavigation<NavigationProp<ParamListBase>>()
  const { key } = useRoute()
  return useLatestCallback(() => {
    const stack = getState()
    // The screen may have closed already.
    if (stack.routes.some(route => route.key === key))
      dispatch({ ...StackActions.pop(), source: key, target: stack.key })
  })
}

/**
 * Closes the screen that uses this hook when `value` changes. Does nothing if there was no value when the screen
 * opened.
 */
export function useCloseWhenChanged(value: string | null | undefined) {
  const close = useCloseThisScreen()
  const first = useRef(value)
  useEffect(() => {
    if (first.current && value !== first.current) close()
  }, [value, close])
}
