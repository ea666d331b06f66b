import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'

/** Only while the app is in front, and never longer than it runs. Without a window Android has nothing to keep on. */
export const keepScreenOn = (isOn: boolean) =>
  void (isOn ? activateKeepAwakeAsync() : deactivateKeepAwake()).catch(() => {})
