import { lender } from '@/core/gateway/testing/lender'
import { getMediaFromCms } from './mediaFile'

test('a file of the lender comes as base64 text, or not at all', async () => {
  const file = await getMediaFromCms('tc', 'PRIVACY_POLICY@PDF')
  expect(Buffer.from(file ?? '', 'base64').toString('latin1')).toMatch(/^%PDF/)
  lender.switches.push({ path: '/ovfmobilegateway/media/zh_hk/PRIVACY_POLICY@PDF', status: 500 })
  expect(await getMediaFromCms('tc', 'PRIVACY_POLICY@PDF')).toBeUndefined()
})
