import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

let heldUntil = 0

/** For so long no touch reaches the app. What comes under a finger that was meant for something else stays untouched. */
export function holdTouches(ms: number) {
  heldUntil = Math.max(heldUntil, performance.now() + ms)
}

const isHeld = () => performance.now() < heldUntil

/** Put around everything that can be touched. */
export const TouchGate = ({ children }: { children: ReactNode }) => (
  <View style={styles.gate} onStartShouldSetResponderCapture={isHeld}>
    {children}
  </View>
)

const styles = StyleSheet.create({
  gate: { flex: 1 },
})
