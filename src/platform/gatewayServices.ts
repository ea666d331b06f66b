import { device } from './device'
import { settings } from './settings'

/**
 * Sends a request to the local gateway. In browsers the gateway replaces services that phones reach on the internet,
 * such as the remote configuration.
 */
export async function fetchFromGateway(path: string, options?: RequestInit) {
  return fetch(settings.host + path, { ...options, headers: { 'X-DEVICE-ID': await device.uniqueId() } })
}
