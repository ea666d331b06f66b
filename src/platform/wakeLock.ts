import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'

/** Ignores an error, such as those on Android while the app has no window. */
const ignore = () => {}

/**
 * Keeps the screen on, or lets it turn off again. Use `keepAwake` instead, which several callers can use at the same
 * time. Only works while the app is in the foreground. Never throws.
 */
export function setKeepScreenOn(isOn: boolean) {
  // If Android has rejected the last deactivation, it ignores the next activation. So deactivate first.
  deactivateKeepAwake().catch(ignore)
  if (isOn) activateKeepAwakeAsync().catch(ignore)
}
