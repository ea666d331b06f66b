import { buildGateway } from '../../../gateway/server'
import { settings } from '@/platform/settings'
import { getMediaFromCms } from './mediaFile'

const gateway = buildGateway({ log: 'silent' })
beforeAll(async () => {
  settings.host = await gateway.listen({ port: 0, host: '127.0.0.1' })
})
afterAll(() => gateway.close())

test('a file of the lender comes as base64 text, or not at all', async () => {
  const file = await getMediaFromCms('tc', 'PRIVACY_POLICY@PDF')
  expect(Buffer.from(file ?? '', 'base64').toString('latin1')).toMatch(/^%PDF/)
  gateway.lender.switches.push({ path: '/ovfmobilegateway/media/zh_hk/PRIVACY_POLICY@PDF', status: 500 })
  expect(await getMediaFromCms('tc', 'PRIVACY_POLICY@PDF')).toBeUndefined()
})
