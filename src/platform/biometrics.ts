import {
  authenticateAsync,
  AuthenticationType,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication'
import { device } from './device'
import { fetchCode } from './sharedCode'

/** Android does not tell a finger from a face. */
export type SensorType = 'FaceID' | 'TouchID' | 'Biometrics'
/** What the phone says when it wants to see its owner. */
export type OwnerPrompt = { message: string; cancel: string }

const signer = () => fetchCode(() => import('@sbaiahmed1/react-native-biometrics'))

/**
 * How the phone recognises its owner. Where it asks for a finger or a face, the phone's own code does too, if the system
 * knows how to.
 */
export const biometrics = {
  /** Nothing when there is no sensor, or nobody whom it knows. */
  async sensor(): Promise<SensorType | undefined> {
    if (!(await isEnrolledAsync())) return undefined
    if (device.platform === 'android') return 'Biometrics'
    const types = await supportedAuthenticationTypesAsync()
    return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'FaceID' : 'TouchID'
  },
  /** False when it's somebody else, or the owner changes their mind. */
  async recognise({ message, cancel }: OwnerPrompt): Promise<boolean> {
    return (await authenticateAsync({ promptMessage: message, cancelLabel: cancel })).success
  },

  /** A key that never leaves the phone, and signs for its owner only. */
  async hasKey(): Promise<boolean> {
    return (await (await signer()).getKeyAttributes()).exists
  },
  /** In place of an earlier one. */
  async createKey(): Promise<void> {
    const takesPhoneCode = device.platform === 'ios' || Number.parseInt(device.systemVersion) >= 11
    await (await signer()).createKeys(undefined, 'ec256', undefined, takesPhoneCode)
  },
  async removeKey(): Promise<void> {
    await (await signer()).deleteKeys()
  },
  /** Nothing when the owner wasn't recognised, changed their mind, or the key no longer holds. */
  async sign(payload: string, { message, cancel }: OwnerPrompt): Promise<string | undefined> {
    const { signWithOptions } = await signer()
    // Without a subtitle of ours the library puts an English one there.
    const prompt = { promptTitle: message, promptSubtitle: ' ', cancelButtonText: cancel }
    return (await signWithOptions({ data: payload, ...prompt })).signature
  },
}
