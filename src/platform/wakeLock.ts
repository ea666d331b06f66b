import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'

const ignore = () => {}

/**
 * Keeps the screen on, or lets it turn off again. Use `keepAwake` instead, which counts its callers. Only works while
 * the app is in the foreground. Never throws: errors are ignored, such as those on Android while the app has no window.
 */
export function setKeepScreenOn(isOn: boolean) {
  // If Android has rejected the last deactivation, it ignores the next activation. So deactivate first.
  deactivateKeepAwake().catch(ignore)
  if (isOn) activateKeepAwakeAsync().catch(ignore)
}
