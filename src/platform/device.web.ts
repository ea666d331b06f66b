import type { device as phoneDevice } from './device'
import { phone } from './simulatedPhone'
import { getIpAddress } from './reachability'
import { settings } from './settings'
import { storage } from './storage'

const MODELS = {
  'android-phone': ['android', 'Android', '15', 'Pixel 9', 'tokay', 'google', 'Handset'],
  'android-tablet': ['android', 'Android', '15', 'Pixel Tablet', 'tangorpro', 'google', 'Tablet'],
  'ios-phone': ['ios', 'iOS', '18.1', 'iPhone 16', 'iPhone17,3', 'Apple', 'Handset'],
  'ios-tablet': ['ios', 'iOS', '18.1', 'iPad Air', 'iPad14,8', 'Apple', 'Tablet'],
  other: ['other', 'Browser', '1', '', '', '', 'unknown'],
} as const

const readModel = (index: number) => MODELS[phone.conditions.device][index] as string

async function readId() {
  const stored = await storage.get('phone.id')
  if (stored) return stored
  const id = crypto.randomUUID()
  await storage.set('phone.id', id)
  return id
}

let ownId: Promise<string> | undefined
let sharing: Promise<unknown> | undefined

/**
 * Gives this phone the same lender as another phone, with all customers and accounts. `uniqueId` waits for it. So the
 * local gateway gets it before all other requests, because they contain the ID.
 */
const shareLender = (id: string, other: string) =>
  fetch(`${settings.host}/test/join`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'X-DEVICE-ID': id },
    body: JSON.stringify({ phone: other }),
  }).catch(() => undefined)

async function uniqueId() {
  const { deviceId, joins } = phone.conditions
  const id = deviceId ?? (await (ownId ??= readId()))
  if (joins) await (sharing ??= shareLender(id, joins))
  return id
}

export const device: typeof phoneDevice = {
  get platform() {
    return readModel(0) as typeof phoneDevice.platform
  },
  get systemName() {
    return readModel(1)
  },
  get systemVersion() {
    return phone.conditions.systemVersion ?? readModel(2)
  },
  get model() {
    return readModel(3)
  },
  get hardwareModel() {
    return readModel(4)
  },
  get brand() {
    return readModel(5)
  },
  get deviceType() {
    return readModel(6)
  },
  get isTablet() {
    return readModel(6) === 'Tablet'
  },
  get appVersion() {
    return phone.conditions.appVersion
  },
  // Nothing covers a page in a browser.
  hasNotch: false,
  uniqueId,
  ipAddress: getIpAddress,
  hasGooglePlayServices: async () => device.platform === 'android' && phone.conditions.playServices,
  hasHuaweiMobileServices: async () => device.platform === 'android' && phone.conditions.huaweiServices,
}
