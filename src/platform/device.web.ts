import type { device as phoneDevice } from './device'
import { phone } from './pretendedPhone'
import { ipAddress } from './reachability'
import { settings } from './settings'
import { storage } from './storage'

const MODELS = {
  'android-phone': ['android', 'Android', '15', 'Pixel 9', 'tokay', 'google', 'Handset'],
  'android-tablet': ['android', 'Android', '15', 'Pixel Tablet', 'tangorpro', 'google', 'Tablet'],
  'ios-phone': ['ios', 'iOS', '18.1', 'iPhone 16', 'iPhone17,3', 'Apple', 'Handset'],
  'ios-tablet': ['ios', 'iOS', '18.1', 'iPad Air', 'iPad14,8', 'Apple', 'Tablet'],
  other: ['other', 'Browser', '1', '', '', '', 'unknown'],
} as const

const fact = (index: number) => MODELS[phone.conditions.device][index] as string

async function readId() {
  const known = await storage.get('phone.id')
  if (known) return known
  const id = crypto.randomUUID()
  await storage.set('phone.id', id)
  return id
}

let ownId: Promise<string> | undefined
let joining: Promise<unknown> | undefined

/** Every call to the local gateway names the phone, so the gateway hears of this first. */
const join = (id: string, other: string) =>
  fetch(`${settings.host}/test/join`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'X-DEVICE-ID': id },
    body: JSON.stringify({ phone: other }),
  }).catch(() => undefined)

async function uniqueId() {
  const { deviceId, joins } = phone.conditions
  const id = deviceId ?? (await (ownId ??= readId()))
  if (joins) await (joining ??= join(id, joins))
  return id
}

export const device: typeof phoneDevice = {
  get platform() {
    return fact(0) as typeof phoneDevice.platform
  },
  get systemName() {
    return fact(1)
  },
  get systemVersion() {
    return phone.conditions.systemVersion ?? fact(2)
  },
  get model() {
    return fact(3)
  },
  get hardwareModel() {
    return fact(4)
  },
  get brand() {
    return fact(5)
  },
  get deviceType() {
    return fact(6)
  },
  get isTablet() {
    return fact(6) === 'Tablet'
  },
  get appVersion() {
    return phone.conditions.appVersion
  },
  // Nothing covers the page.
  hasNotch: false,
  uniqueId,
  ipAddress,
  hasGooglePlayServices: async () => device.platform === 'android' && phone.conditions.playServices,
  hasHuaweiMobileServices: async () => device.platform === 'android' && phone.conditions.huaweiServices,
}
