import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK } from '@/core/tables/timeouts'

/**
 * Takes no presses right after the screen has come to the front. A second press of the button that led here falls on
 * whatever now stands in its place, and must not send or give up anything.
 */
export function CalmView({ style, ...rest }: ViewProps) {
  const [isCalm, setCalm] = useState(false)
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => setCalm(true), DEBOUNCE_TIME_FOR_DOUBLE_CLICK)
      return () => {
        clearTimeout(timer)
        setCalm(false)
      }
    }, []),
  )
  return <View {...rest} style={[style, !isCalm && styles.untouchable]} />
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } })
