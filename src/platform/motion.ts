// Gestures and animations that follow a finger. On phones they run on the UI thread, so they stay smooth while
// JavaScript is busy.
export { Gesture, GestureDetector } from 'react-native-gesture-handler'
export {
  default as Animated,
  Easing,
  interpolate,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
export { scheduleOnRN } from 'react-native-worklets'
