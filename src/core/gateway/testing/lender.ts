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
