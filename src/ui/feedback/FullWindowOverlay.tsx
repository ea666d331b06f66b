import { StyleSheet, View } from 'react-native'
import type { ReactNode } from 'react'

/** Covers the whole window. */
export const FullWindowOverlay = ({ children }: { children: ReactNode }) => (
  <View style={StyleSheet.absoluteFill}>{children}</View>
)
