import {
  StackActions,
  useNavigation,
  useRoute,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { useLatestCallback } from '@/ui/useLatestCallback'

/** Closes the screen it is called in, whatever lies over that by now. */
export function useCloseFromBeneath() {
  const { dispatch, getState } = useNavigation<NavigationProp<ParamListBase>>()
  const { key } = useRoute()
  return useLatestCallback(() => {
    const stack = getState()
    // It may have closed already.
    if (stack.routes.some(route => route.key === key))
      dispatch({ ...StackActions.pop(), source: key, target: stack.key })
  })
}

/** Closes the screen it is called in once this is no longer what it was opened with. */
export function useCloseWhenChanged(value: string | null | undefined) {
  const close = useCloseFromBeneath()
  const first = useRef(value)
  useEffect(() => {
    if (first.current && value !== first.current) close()
  }, [value, close])
}
