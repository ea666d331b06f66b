// Motions that follow a finger, on phones beside the app's own thread, which may be busy.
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
