import { StyleSheet } from 'react-native'
import { GestureHandlerRootView, type GestureHandlerRootViewProps } from 'react-native-gesture-handler'

/** Gestures are seen inside this view only. */
export const GestureRoot = (props: GestureHandlerRootViewProps) => (
  <GestureHandlerRootView style={StyleSheet.absoluteFill} {...props} />
)
