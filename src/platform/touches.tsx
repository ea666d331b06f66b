import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

let heldUntil = 0

/**
 * Ignores all presses that begin in the next `ms` milliseconds. Call it when the screen changes. Otherwise a press
 * could hit a button that has just appeared under the finger.
 */
export function blockTouches(ms: number) {
  heldUntil = Math.max(heldUntil, performance.now() + ms)
}

const isHeld = () => performance.now() < heldUntil

type TouchGateProps = {
  /** Called with the position at which each touch begins, in points. Ignored touches are reported, too. */
  onTouch: (place: { x: number; y: number }) => void
  children: ReactNode
}

/**
 * Ignores touches on everything inside while `blockTouches` is in effect, and reports each touch to `onTouch`. The app
 * has one, around all screens.
 */
export const TouchGate = ({ onTouch, children }: TouchGateProps) => (
  <View
    style={styles.gate}
    onStartShouldSetResponderCapture={({ nativeEvent: { pageX, pageY } }) => {
      onTouch({ x: pageX, y: pageY })
      return isHeld()
    }}
  >
    {children}
  </View>
)

const styles = StyleSheet.create({
  gate: { flex: 1 },
})
