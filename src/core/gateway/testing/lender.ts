import type { Answer } from '@/core/gateway/answers'
import { settings } from '@/platform/settings'
import { buildGateway } from '../../../../gateway/server'

/** The lender, for tests of what talks to it: the local gateway, over real HTTP. */
export const gateway = buildGateway({ log: 'silent', isShared: true })
export const { lender } = gateway

beforeAll(async () => {
  settings.host = await gateway.listen({ port: 0, host: '127.0.0.1' })
  settings.addressLookupHost = `${settings.host}/address-lookup`
})
afterEach(() => void (lender.switches.length = 0))
afterAll(() => gateway.close())

/** What the app makes of a call that the lender answers so. */
export function whenAnswered<Data>(ask: () => Promise<Answer<Data>>, body: unknown, status = 200) {
  lender.switches.push({ path: '/*', times: 1, status, body })
  return ask()
}
