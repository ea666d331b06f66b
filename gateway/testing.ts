import { buildGateway } from './server'
import { DEVICE } from './testPhone'

export { DEVICE }

const HEADERS = { 'Accept-Language': 'zh-tw', 'X-DEVICE-ID': DEVICE.uuid }

/** A gateway of one's own on a free port. It must be closed again, or Jest never ends. */
export async function openGateway(options?: Parameters<typeof buildGateway>[0]) {
  const gateway = buildGateway({ isShared: true, ...options })
  const address = await gateway.listen({ port: 0, host: '127.0.0.1' })
  const send = (method: string, path: string, body?: unknown, headers: Record<string, string> = {}) =>
    fetch(address + path, {
      method,
      headers: { ...HEADERS, ...(body !== undefined && { 'Content-Type': 'application/json' }), ...headers },
      body: JSON.stringify(body),
    })
  return {
    gateway,
    address,
    lender: gateway.lender,
    close: () => gateway.close(),
    send,
    get: (path: string, headers?: Record<string, string>) => send('GET', path, undefined, headers),
    /** These send the fields as the app does: with the device's record and the time. */
    post: (path: string, fields: object = {}, headers?: Record<string, string>) =>
      send('POST', path, { ...DEVICE, submitTime: new Date().toISOString(), ...fields }, headers),
    patch: (path: string, fields: object) =>
      send('PATCH', path, { ...DEVICE, submitTime: new Date().toISOString(), ...fields }),
  }
}
