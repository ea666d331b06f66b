import type { biometrics as phoneBiometrics, BiometricPrompt } from './biometrics'
import { device } from './device'
import { phone } from './simulatedPhone'
import { openBrowserStore } from './browserStore'
import { loadModule } from './sharedCode'

const records = openBrowserStore('secrets')
const KEY = 'ownerKey'
const ELLIPTIC = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' }

async function isOwner({ message, cancel }: BiometricPrompt) {
  if (!phone.conditions.biometricsEnrolled) return false
  const answer = await phone.ask('owner', async () => {
    const { showBiometricPrompt } = await loadModule(() => import('./simulated/dialogs'))
    return showBiometricPrompt(message, cancel)
  })
  return answer === 'accepted'
}

export const biometrics: typeof phoneBiometrics = {
  async getSensorType() {
    if (!phone.conditions.biometricsEnrolled) return undefined
    return device.platform === 'android' ? 'Biometrics' : 'FaceID'
  },
  authenticate: isOwner,

  hasKey: async () => !!(await records.get(KEY)),
  async createKey() {
    const { privateKey } = await crypto.subtle.generateKey(ELLIPTIC, false, ['sign', 'verify'])
    await records.put(KEY, privateKey)
  },
  removeKey: () => records.remove(KEY),
  async sign(payload, prompt) {
    const key = await records.get<CryptoKey>(KEY)
    if (!key || !(await isOwner(prompt))) return undefined
    const signature = await crypto.subtle.sign(ELLIPTIC, key, new TextEncoder().encode(payload))
    return btoa(String.fromCharCode(...new Uint8Array(signature)))
  },
}
