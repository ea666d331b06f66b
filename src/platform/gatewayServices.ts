import { device } from './device'
import { settings } from './settings'

/**
 * Sends a request to the local gateway, and returns the response. Use it only in browsers. There the gateway replaces
 * services that phones reach on the internet, such as the remote configuration. Rejects if there is no response.
 */
export async function fetchFromGateway(path: string, options?: Omit<RequestInit, 'headers'>) {
  return fetch(settings.host + path, { ...options, headers: { 'X-DEVICE-ID': await device.uniqueId() } })
}
