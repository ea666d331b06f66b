import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useState } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { doublePressLeft } from './usePressGuard'

/**
 * The style of what takes no presses right after its screen has come to the front. A slow second press of the button that
 * led here falls on whatever now stands in its place, and must not send or give up anything. All footers and popups wear it.
 */
export function useCalm() {
  const [isCalm, setCalm] = useState(false)
  const screen = useContext(NavigationContext)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    const begin = () => {
      clearTimeout(timer)
      setCalm(false)
      timer = setTimeout(() => setCalm(true), doublePressLeft())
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
