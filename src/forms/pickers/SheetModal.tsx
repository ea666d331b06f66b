import { useIsFocused } from '@react-navigation/native'
import { createContext, useContext, useEffect, useRef, type ReactNode } from 'react'
import { Animated, Easing, Modal, StyleSheet, View } from 'react-native'
import { CHANGE_TIME } from '@/core/tables/timeouts'
import { startInteraction } from '@/platform/interactions'
import { useNativeDriver } from '@/platform/nativeDriver'
import { holdTouches } from '@/platform/touches'
import { COLORS } from '@/ui/colors'
import { useModalFocus } from '@/ui/popups/modalFocus'
import { useReducedMotion } from '@/ui/useReducedMotion'

const CloseSheet = createContext<(() => void) | undefined>(undefined)

/** Closes the sheet that the component stands in, if it stands in one. */
export const useCloseSheet = () => useContext(CloseSheet)

type SheetProps = {
  /** What is chosen here, for screen readers. */
  label?: string
  onClose: () => void
  children: ReactNode
}

/** Lays the sheet of a control over the dimmed screen. It gives way to a popup and comes back after it. */
export function SheetModal(props: SheetProps) {
  return (
    <Modal
      visible={useIsFocused()}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      aria-label={props.label}
      // The back button does nothing here, as on the screens beneath.
      onRequestClose={() => undefined}
    >
      <Layer {...props} />
    </Modal>
  )
}

const DEPTH = 320
const RISE_IN_MS = 350

function Layer({ onClose, children }: SheetProps) {
  const layer = useModalFocus({ isOpen: true, level: 'overlay', onEscape: onClose })
  const presence = useRef(new Animated.Value(0)).current
  const duration = useReducedMotion() ? 0 : RISE_IN_MS
  useEffect(() => {
    // It rises a little past its place and settles.
    const easing = Easing.out(Easing.back(0.8))
    const end = startInteraction()
    Animated.timing(presence, { toValue: 1, duration, easing, useNativeDriver }).start(end)
    return end
  }, [presence, duration])
  // It is gone at once, and the second of two taps would land on what lies behind.
  useEffect(() => () => holdTouches(CHANGE_TIME), [])
  const translateY = presence.interpolate({ inputRange: [0, 1], outputRange: [DEPTH, 0] })
  return (
    <View ref={layer} aria-modal style={styles.layer}>
      <Animated.View style={[styles.backdrop, { opacity: presence }]} />
      <Animated.View style={{ transform: [{ translateY }] }}>
        <CloseSheet value={onClose}>{children}</CloseSheet>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', justifyContent: 'flex-end' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: `${COLORS.black}80` },
})
