import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { KeyboardProvider } from 'react-native-keyboard-controller'

/** Stands around the whole app. Only inside it are gestures seen, and the keyboard's movements heard of. */
export const PhoneRoot = ({ children }: { children: ReactNode }) => (
  <GestureHandlerRootView style={StyleSheet.absoluteFill}>
    <KeyboardProvider>{children}</KeyboardProvider>
  </GestureHandlerRootView>
)
