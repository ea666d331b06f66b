import { buildGateway } from './server'
import { TEST_DEVICE } from './testDevice'

export { TEST_DEVICE }

const HEADERS = { 'Accept-Language': 'zh-tw', 'X-DEVICE-ID': TEST_DEVICE.uuid }

/**
 * Starts a gateway on a free port, for tests. Returns its `address`, its data (`lender`), and functions that send
 * requests. `get`, `post` and `patch` send them as the app does. `send` is for other methods and other JSON
 * bodies.
 *
 * By default, all requests use this `lender`. With the option `isShared: false`, each device id gets data of its own.
 * Call `close` at the end, or Jest doesn't exit.
 */
export async function startTestGateway(options?: Parameters<typeof buildGateway>[0]) {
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
    /** `post` and `patch` add the device's fields and the sending time, as the app does. */
    post: (path: string, fields: object = {}, headers?: Record<string, string>) =>
      send('POST', path, { ...TEST_DEVICE, submitTime: new Date().toISOString(), ...fields }, headers),
    patch: (path: string, fields: object) =>
      send('PATCH', path, { ...TEST_DEVICE, submitTime: new Date().toISOString(), ...fields }),
  }
}
