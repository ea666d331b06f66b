/*
 * Checks the customer lookup and the inbox over HTTP, and reads the lender's state directly where
 * replies don't show an effect. Both tests share one gateway, started once, so changes made by one
 * remain for the other.
 */
import { startTestGateway } from './testGateway'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeAll(async () => {
  gateway = await startTestGateway({ log: 'silent' })
})
afterAll(() => gateway.close())

/**
 * Parses the body whatever the HTTP status, so that tests can also examine refusals.
 */
const request = async (path: string, fields?: object) =>
  (await gateway.post(`/ovfmobilegateway/api/${path}`, fields)).json()

test('an existing customer is found only if both identity card and mobile number match', async () => {
  const typeOf = async (customerId: string, mobileNo: string) =>
    (await request('v2/common/verifyCustomerType', { customerId, mobileNo, ecoTrxId: '' })).data.customerType
  // Both calls use the same identity card number, so only the mobile number can cause the
  // different results.
  expect(await typeOf('A123456-3', '60000001')).toBe('exist')
  expect(await typeOf('A123456-3', '60000002')).toBe('new')

  const known = await request('v2/common/getExistingCustomerInfo', { customerId: 'A123456-3', mobileNo: '60000001' })
  expect(known.data).toMatchObject({ maritalStatus: 'Married', residentialDistrict: 'ST' })
  const unknown = await request('v2/common/getExistingCustomerInfo', { customerId: 'K000000-0', mobileNo: '60000001' })
  expect(unknown.status).toEqual({ status: 404, error: 'CUSTOMER_NOT_FOUND' })
})

test('the inbox returns messages and counts those opened from a push notification', async () => {
  const inbox = '/ovfmobilegateway/api/common/notifications'
  const { data } = await (await gateway.get(inbox)).json()
  const [{ id }] = data
  expect((await (await gateway.get(`${inbox}/${id}`)).json()).data).toEqual(data[0])
  expect((await request('common/getPublicInboxMsgById', { messageId: data.at(-1).id })).data.imageEnDataUrl).toMatch(
    /^data:/,
  )

  // If there is no notification, `NaN` makes the comparison below fail, as `undefined` isn't
  // `NaN`. The test relies on the inbox listing the lender's first notification first.
  const before = gateway.lender.notifications[0]?.clicks ?? NaN
  await gateway.patch(`${inbox}/${id}`, { isClicked: true })
  expect(gateway.lender.notifications[0]?.clicks).toBe(before + 1)

  await gateway.patch(`${inbox}/language`, { deviceId: 'device-1' })
  expect(gateway.lender.pushLanguages.get('device-1')).toBe('zh_tw')
})
