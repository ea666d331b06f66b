import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'

const ignore = () => {}

/** Only while the app is in front, and never longer than it runs. Without a window Android has nothing to keep on. */
export function keepScreenOn(isOn: boolean) {
  // Nor does it let go then, and takes the next wish for one that is granted already.
  deactivateKeepAwake().catch(ignore)
  if (isOn) activateKeepAwakeAsync().catch(ignore)
}
