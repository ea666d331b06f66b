import { AuthenticationType, isEnrolledAsync, supportedAuthenticationTypesAsync } from 'expo-local-authentication'
import { device } from './device'

/** Android does not tell a finger from a face. */
export type SensorType = 'FaceID' | 'TouchID' | 'Biometrics'

/** How the phone recognises its owner. */
export const biometrics = {
  /** Nothing when there is no sensor, or nobody whom it knows. */
  async sensor(): Promise<SensorType | undefined> {
    if (!(await isEnrolledAsync())) return undefined
    if (device.platform === 'android') return 'Biometrics'
    const types = await supportedAuthenticationTypesAsync()
    return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'FaceID' : 'TouchID'
  },
}
