import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

let heldUntil = 0

/** For so long no touch reaches the app. What comes under a finger that was meant for something else stays untouched. */
export function holdTouches(ms: number) {
  heldUntil = Math.max(heldUntil, performance.now() + ms)
}

const isHeld = () => performance.now() < heldUntil

type TouchGateProps = {
  /** Told where each touch begins, also one that is held. */
  onTouch: (place: { x: number; y: number }) => void
  children: ReactNode
}

/** Put around everything that can be touched. */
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
