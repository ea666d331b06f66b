import { PermissionsAndroid } from 'react-native'
import { PERMISSIONS, request } from 'react-native-permissions'

export type Permission = 'camera' | 'microphone' | 'readStorage' | 'writeStorage'
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable'

const ANDROID = {
  camera: PermissionsAndroid.PERMISSIONS.CAMERA,
  microphone: PermissionsAndroid.PERMISSIONS.RECORD_AUDIO,
  readStorage: PermissionsAndroid.PERMISSIONS.READ_EXTERNAL_STORAGE,
  writeStorage: PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE,
}

/** Android asks for all of them in one go: true when every one is granted. */
export async function requestAll(permissions: Permission[]): Promise<boolean> {
  const answers = await PermissionsAndroid.requestMultiple(permissions.map(permission => ANDROID[permission]))
  return Object.values(answers).every(answer => answer === PermissionsAndroid.RESULTS.GRANTED)
}

/** iOS. What it has no permission for is "unavailable". */
export async function requestOne(permission: Permission): Promise<PermissionStatus> {
  if (permission === 'camera') return request(PERMISSIONS.IOS.CAMERA)
  if (permission === 'microphone') return request(PERMISSIONS.IOS.MICROPHONE)
  return 'unavailable'
}
