import { PermissionsAndroid } from 'react-native'
import { PERMISSIONS, request } from 'react-native-permissions'

export type Permission = 'camera' | 'microphone'
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable'

const ANDROID = {
  camera: PermissionsAndroid.PERMISSIONS.CAMERA,
  microphone: PermissionsAndroid.PERMISSIONS.RECORD_AUDIO,
}

/** Android only: requests several permissions together. Returns true if the user has granted all of them. */
export async function requestAndroidPermissions(permissions: Permission[]): Promise<boolean> {
  const answers = await PermissionsAndroid.requestMultiple(permissions.map(permission => ANDROID[permission]))
  return Object.values(answers).every(answer => answer === PermissionsAndroid.RESULTS.GRANTED)
}

/** iOS only: requests one permission. */
export const requestIosPermission = (permission: Permission): Promise<PermissionStatus> =>
  request(PERMISSIONS.IOS[permission === 'camera' ? 'CAMERA' : 'MICROPHONE'])
