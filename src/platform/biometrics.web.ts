import type { biometrics as phoneBiometrics } from './biometrics'
import { device } from './device'
import { phone } from './pretendedPhone'

export const biometrics: typeof phoneBiometrics = {
  async sensor() {
    if (!phone.conditions.biometricsEnrolled) return undefined
    return device.platform === 'android' ? 'Biometrics' : 'FaceID'
  },
}
