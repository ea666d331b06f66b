import { device } from './device'
import { settings } from './settings'

/**
 * Sends a request to the local gateway, and returns the response. Rejects if there is no response. Use it only in
 * browsers, for services that phones reach on the internet, such as the remote configuration.
 */
export async function fetchFromGateway(path: string, options?: Omit<RequestInit, 'headers'>) {
  return fetch(settings.host + path, { ...options, headers: { 'X-DEVICE-ID': await device.uniqueId() } })
}
