import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { KeyboardProvider } from 'react-native-keyboard-controller'

/** Provides gestures and keyboard tracking to all components inside. The app has one, around all screens. */
export const PlatformProviders = ({ children }: { children: ReactNode }) => (
  <GestureHandlerRootView style={StyleSheet.absoluteFill}>
    <KeyboardProvider>{children}</KeyboardProvider>
  </GestureHandlerRootView>
)
