import { useEffect, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** Covers the whole window. If the user is pressing a button when it opens, that press still counts, as on phones. */
export function FullWindowOverlay({ children }: { children: ReactNode }) {
  const [isPressed, setPressed] = useState(() => !!document.querySelector(':active'))
  useEffect(() => {
    if (!isPressed) return
    const end = () => void setTimeout(() => setPressed(false))
    document.addEventListener('mouseup', end, { capture: true })
    return () => document.removeEventListener('mouseup', end, { capture: true })
  }, [isPressed])
  return <View style={[StyleSheet.absoluteFill, isPressed && { pointerEvents: 'none' }]}>{children}</View>
}
