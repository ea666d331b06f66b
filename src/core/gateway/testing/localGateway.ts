import type { Answer } from '@/core/gateway/answers'
import { settings } from '@/platform/settings'
import { buildGateway } from '../../../../gateway/server'

/**
 * The local gateway, which answers the app like the lender, over real HTTP. It runs while the tests of the file run.
 * `lender` has its records: `calls` are the requests so far, `switches` change its answers.
 */
export const gateway = buildGateway({ log: 'silent', isShared: true })
export const { lender } = gateway

beforeAll(async () => {
  settings.host = await gateway.listen({ port: 0, host: '127.0.0.1' })
  settings.addressLookupHost = `${settings.host}/address-lookup`
})
afterEach(() => void (lender.switches.length = 0))
afterAll(() => gateway.close())

/**
 * Calls `send`, which must send a request, and returns its result. The gateway answers the request with this body and
 * status.
 */
export function callWithResponse<Data>(send: () => Promise<Answer<Data>>, body: unknown, status = 200) {
  lender.switches.push({ path: '/*', times: 1, status, body })
  return send()
}
