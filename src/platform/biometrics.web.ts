import type { biometrics as phoneBiometrics, OwnerPrompt } from './biometrics'
import { device } from './device'
import { phone } from './pretendedPhone'
import { openRecords } from './records'
import { fetchCode } from './sharedCode'

const records = openRecords('secrets')
const KEY = 'ownerKey'
const ELLIPTIC = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' }

async function isOwner({ message, cancel }: OwnerPrompt) {
  if (!phone.conditions.biometricsEnrolled) return false
  const answer = await phone.ask('owner', async () => {
    const { showOwnerPrompt } = await fetchCode(() => import('./simulated/dialogs'))
    return showOwnerPrompt(message, cancel)
  })
  return answer === 'accepted'
}

export const biometrics: typeof phoneBiometrics = {
  async sensor() {
    if (!phone.conditions.biometricsEnrolled) return undefined
    return device.platform === 'android' ? 'Biometrics' : 'FaceID'
  },
  recognise: isOwner,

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
