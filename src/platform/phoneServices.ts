import { device } from './device'
import { settings } from './settings'

/** The local gateway stands in for the services that a phone finds on the internet. */
export async function callPhoneService(path: string, options?: RequestInit) {
  return fetch(settings.host + path, { ...options, headers: { 'X-DEVICE-ID': await device.uniqueId() } })
}
