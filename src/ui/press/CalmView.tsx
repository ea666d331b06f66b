import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useState } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK, MOMENT_TO_READ } from '@/core/tables/timeouts'
import { mayPressTwice } from './usePressGuard'

/**
 * The style of what takes no presses right after its screen has come to the front. A slow second press of the button that
 * led here falls on whatever now stands in its place, and must not send or give up anything. Nor must an impatient one,
 * when an answer of the lender brings the question under the finger. All footers and popups wear it.
 */
export function useCalm() {
  const [isCalm, setCalm] = useState(false)
  const screen = useContext(NavigationContext)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    const begin = () => {
      clearTimeout(timer)
      setCalm(false)
      timer = setTimeout(() => setCalm(true), mayPressTwice() ? DEBOUNCE_TIME_FOR_DOUBLE_CLICK : MOMENT_TO_READ)
    }
    begin()
    const stop = screen?.addListener('focus', begin)
    return () => {
      clearTimeout(timer)
      stop?.()
    }
  }, [screen])
  return !isCalm && styles.untouchable
}

export const CalmView = ({ style, ...rest }: ViewProps) => <View {...rest} style={[style, useCalm()]} />

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } })
