import {
  authenticateAsync,
  AuthenticationType,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication'
import { device } from './device'
import { loadModule } from './sharedCode'

/** Always `Biometrics` on Android, which doesn't report whether it reads a finger or a face. */
export type SensorType = 'FaceID' | 'TouchID' | 'Biometrics'
/** The texts of the system's dialog: the reason, and the label of the cancel button. */
export type BiometricPrompt = { message: string; cancel: string }

const loadSigner = () => loadModule(() => import('@sbaiahmed1/react-native-biometrics'))

/**
 * Checks by finger or face that the user is the phone's owner. The phone's passcode works too, if the system allows it.
 * Also holds a key that signs only after this check, and never leaves the phone.
 */
export const biometrics = {
  /** Returns undefined if the phone has no sensor, or if no finger or face is enrolled. */
  async getSensorType(): Promise<SensorType | undefined> {
    if (!(await isEnrolledAsync())) return undefined
    if (device.platform === 'android') return 'Biometrics'
    const types = await supportedAuthenticationTypesAsync()
    return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'FaceID' : 'TouchID'
  },
  /** Shows the system's dialog. Returns false if the user wasn't recognised or cancelled. */
  async authenticate({ message, cancel }: BiometricPrompt): Promise<boolean> {
    return (await authenticateAsync({ promptMessage: message, cancelLabel: cancel })).success
  },

  /** Returns whether the signing key exists. */
  async hasKey(): Promise<boolean> {
    return (await (await loadSigner()).getKeyAttributes()).exists
  },
  /** Creates the signing key, and replaces an earlier one. */
  async createKey(): Promise<void> {
    // Before Android 11 a key can't accept the passcode as well.
    const allowsPasscode = device.platform === 'ios' || Number.parseInt(device.systemVersion) >= 11
    await (await loadSigner()).createKeys(undefined, 'ec256', undefined, allowsPasscode)
  },
  async removeKey(): Promise<void> {
    await (await loadSigner()).deleteKeys()
  },
  /**
   * Shows the system's dialog, and signs `payload`. Returns the signature in base64. Returns undefined if the user
   * wasn't recognised or cancelled, or if the key is no longer valid.
   */
  async sign(payload: string, { message, cancel }: BiometricPrompt): Promise<string | undefined> {
    const { signWithOptions } = await loadSigner()
    // Without a subtitle the library shows an English one.
    const prompt = { promptTitle: message, promptSubtitle: ' ', cancelButtonText: cancel }
    return (await signWithOptions({ data: payload, ...prompt })).signature
  },
}
