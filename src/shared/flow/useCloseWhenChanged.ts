import {
  StackActions,
  useNavigation,
  useRoute,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native'
import { useEffect, useRef } from 'react'

/** Closes the screen it is called in, whatever lies over that by now, once this is no longer what it was opened with. */
export function useCloseWhenChanged(value: string | object | null | undefined) {
  const { dispatch } = useNavigation<NavigationProp<ParamListBase>>()
  const { key } = useRoute()
  const first = useRef(value)
  useEffect(() => {
    if (!first.current || value === first.current) return
    dispatch(stack => ({ ...StackActions.pop(), source: key, target: stack.key }))
  }, [value, dispatch, key])
}
