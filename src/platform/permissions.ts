import { PermissionsAndroid } from 'react-native'
import { PERMISSIONS, request } from 'react-native-permissions'

export type Permission = 'camera' | 'microphone'
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable'

const ANDROID = {
  camera: PermissionsAndroid.PERMISSIONS.CAMERA,
  microphone: PermissionsAndroid.PERMISSIONS.RECORD_AUDIO,
}

/**
 * Requests several permissions on Android. Returns true if all of them are granted. Use `requestIosPermission` on iOS.
 */
export async function requestAndroidPermissions(permissions: Permission[]): Promise<boolean> {
  const answers = await PermissionsAndroid.requestMultiple(permissions.map(permission => ANDROID[permission]))
  return Object.values(answers).every(answer => answer === PermissionsAndroid.RESULTS.GRANTED)
}

/**
 * Requests one permission on iOS, and returns its status, which is 'blocked' if the user refuses. iOS asks the user
 * only the first time. After that, the status is what the phone's settings say.
 */
export const requestIosPermission = (permission: Permission): Promise<PermissionStatus> =>
  request(PERMISSIONS.IOS[permission === 'camera' ? 'CAMERA' : 'MICROPHONE'])
