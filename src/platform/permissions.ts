import { PermissionsAndroid } from 'react-native'
import { PERMISSIONS, request } from 'react-native-permissions'

export type Permission = 'camera' | 'microphone'
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable'

const ANDROID = {
  camera: PermissionsAndroid.PERMISSIONS.CAMERA,
  microphone: PermissionsAndroid.PERMISSIONS.RECORD_AUDIO,
}

/** Android only: asks the user for several permissions together. Returns true if all of them are granted. */
export async function requestAndroidPermissions(permissions: Permission[]): Promise<boolean> {
  const answers = await PermissionsAndroid.requestMultiple(permissions.map(permission => ANDROID[permission]))
  return Object.values(answers).every(answer => answer === PermissionsAndroid.RESULTS.GRANTED)
}

/**
 * iOS only: asks the user for one permission, and returns its status. The system asks only once, and later returns the
 * user's first answer.
 */
export const requestIosPermission = (permission: Permission): Promise<PermissionStatus> =>
  request(PERMISSIONS.IOS[permission === 'camera' ? 'CAMERA' : 'MICROPHONE'])
