import { createContext, useContext, useEffect, useRef, useState, type ReactNode, type RefObject } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import { startInteraction } from '@/platform/interactions'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '@/ui/colors'
import { ModalWindow } from '@/ui/popups/ModalWindow'
import { useLatestCallback } from '@/ui/useLatestCallback'
import { useReducedMotion } from '@/ui/useReducedMotion'

const CloseSheet = createContext<(() => void) | undefined>(undefined)

/** Returns the function that closes the sheet around the component, or undefined outside a sheet. */
export const useCloseSheet = () => useContext(CloseSheet)

const HasOpened = createContext<RefObject<boolean> | undefined>(undefined)

/**
 * Calls `act` once each time the surrounding sheet opens. Doesn't call it again when the sheet's content is mounted
 * anew, as after an alert over the sheet.
 */
export function useOnSheetOpen(act: () => void) {
  const hasOpened = useContext(HasOpened)
  const run = useLatestCallback(act)
  useEffect(() => {
    if (!hasOpened?.current) run()
    if (hasOpened) hasOpened.current = true
  }, [hasOpened, run])
}

type SheetProps = {
  /** What is chosen in the sheet, for screen readers. */
  label: string
  isOpen: boolean
  /** Called when the user closes the sheet. It must set `isOpen` to false. */
  onClose: () => void
  children: ReactNode
}

/** Shows a sheet over the dimmed screen. It slides in when `isOpen` becomes true, and out when it becomes false. */
export function SheetModal({ isOpen, ...rest }: SheetProps) {
  const [isGone, setGone] = useState(!isOpen)
  if (isOpen && isGone) setGone(false)
  if (isGone) return null
  return <Sheet {...rest} isOpen={isOpen} onGone={() => setGone(true)} />
}

const DEPTH = 320
const RISE_IN_MS = 350
const SINK_IN_MS = 200

function Sheet({ label, isOpen, onClose, onGone, children }: SheetProps & { onGone: () => void }) {
  const [presence, setPresence] = useState(() => new Animated.Value(0))
  const hasOpened = useRef(false)
  const isStill = useReducedMotion()
  const leave = useLatestCallback(onGone)
  useEffect(() => {
    // The sheet overshoots its position a little, and then settles.
    const animation = isOpen
      ? { toValue: 1, duration: RISE_IN_MS, easing: Easing.out(Easing.back(0.8)) }
      : { toValue: 0, duration: SINK_IN_MS }
    const end = startInteraction()
    let isCurrent = true
    Animated.timing(presence, { ...animation, ...(isStill && { duration: 0 }), useNativeDriver }).start(
      ({ finished }) => {
        end()
        if (!isCurrent) return
        // An alert has covered the sheet, which stopped the animation. A new value is needed, because phones still
        // report to the old one where it was stopped.
        if (!finished) setPresence(new Animated.Value(animation.toValue))
        if (!isOpen) leave()
      },
    )
    return () => {
      isCurrent = false
      end()
    }
  }, [presence, isOpen, isStill, leave])

  const translateY = presence.interpolate({ inputRange: [0, 1], outputRange: [DEPTH, 0] })
  return (
    <ModalWindow label={label} onClose={onClose} ignoresBack isLeaving={!isOpen} style={styles.window}>
      <Animated.View style={[styles.backdrop, { opacity: presence }]} />
      <Animated.View style={{ transform: [{ translateY }] }}>
        <HasOpened value={hasOpened}>
          <CloseSheet value={onClose}>{children}</CloseSheet>
        </HasOpened>
      </Animated.View>
    </ModalWindow>
  )
}

const styles = StyleSheet.create({
  window: { justifyContent: 'flex-end' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: `${COLORS.black}80` },
})
