import { lender } from '@/core/gateway/testing/localGateway'
import { isIdvHealthy } from './idvService'

test('identities can be checked only while the service answers', async () => {
  expect(await isIdvHealthy()).toBe(true)
  lender.switches.push({ path: '/ovfmobilegateway/api/idv/healthCheck', status: 500 })
  expect(await isIdvHealthy()).toBe(false)
})
