import { ONE_TIME_PASSWORD, PASSWORD } from './content/people'
import { TEST_DEVICE, startTestGateway } from './testGateway'

type Opened = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Opened
beforeEach(async () => {
  gateway = await startTestGateway({ log: 'silent' })
})
afterEach(() => gateway.close())

const MINUTE = 60_000

async function signIn(username: string, password = PASSWORD, deviceId = TEST_DEVICE.uuid) {
  const login = { username, password, deviceId, fcmToken: '', osName: 'iOS', osVersion: '18.1' }
  return (await (await gateway.post('/ovfmobilegateway/auth/signIn', login)).json()).data
}
const user = (call: 'info' | 'signOut', token: string) =>
  gateway.post(`/ovfmobilegateway/api/user/${call}`, {}, { Authorization: `Bearer ${token}` })

test('a session ends at logout or when the customer logs in again', async () => {
  const { jwt, ...result } = await signIn('active')
  expect(result).toEqual({ authenticated: true, deviceBound: true, passkeySupported: true })
  expect(JSON.parse(atob(jwt.split('.')[1]))).toMatchObject({ userName: 'active', exp: expect.any(Number) })
  const { data } = await (await user('info', jwt)).json()
  expect(data.userInfo).toMatchObject({
    username: 'active',
    surnameEn: 'CHAN',
    accountDetails: [{ accountStatus: 'NORMAL', balanceModel: { creditLimit: 80_000 } }],
  })

  const second = await signIn('active')
  expect(second.deviceBound).toBe(false)
  expect((await user('info', jwt)).status).toBe(401)
  await user('signOut', second.jwt)
  expect((await user('info', second.jwt)).status).toBe(401)
})

test.each([
  ['an unknown user name', 'another', { resultStatus: 'INVALID_CREDENTIAL' }],
  ['a wrong password', 'active', { resultStatus: 'INVALID_CREDENTIAL' }, 'Wrong123'],
  ['a locked account', 'locked', { resultStatus: 'USERNAME_LOCK' }],
  ['an account that is bound to another phone', 'elsewhere', { deviceBindingMisMatched: true }],
])('a login with %s is refused', async (_name, username, reason, password = PASSWORD) => {
  expect(await signIn(username, password)).toEqual({ authenticated: false, jwt: '', ...reason })
})

test('five wrong passwords lock the account for 30 minutes', async () => {
  for (let i = 0; i < 5; i++) await signIn('active', 'Wrong123')
  expect(await signIn('active')).toMatchObject({ resultStatus: 'USERNAME_LOCK' })
  gateway.lender.advanceClock(31 * MINUTE)
  expect(await signIn('active')).toMatchObject({ authenticated: true })
})

test('a customer without a loan account gets no user information', async () => {
  const { jwt } = await signIn('noaccount')
  expect((await (await user('info', jwt)).json()).data).toEqual({})
})

describe('one-time passwords', () => {
  const headers = { 'Accept-Language': 'zh-tw', 'X-DEVICE-ID': TEST_DEVICE.uuid }
  const send = async (call: 'request' | 'verify', body: object) => {
    const reply = await gateway.send('POST', `/ovfmobilegateway/api/v2/otp/${call}`, body, headers)
    return [reply.status, await reply.json()]
  }
  const target = { countryCode: '852', mobileNo: '60000001' }
  const request = async (usage = 'SWA', mobileNo = target.mobileNo) =>
    send('request', { countryCode: mobileNo === target.mobileNo ? '852' : '', mobileNo, usage })
  const verify = (prefix: string, password = ONE_TIME_PASSWORD, usage = 'SWA') =>
    send('verify', { ...target, prefix, password, usage })

  test('prove a mobile number once', async () => {
    const [status, { prefix, ...reply }] = await request()
    expect([status, reply]).toEqual([200, target])
    expect(await verify(prefix, '654321')).toEqual([400, { code: 400 }])
    const [, { token, ...more }] = await verify(prefix)
    expect(more).toEqual({})
    expect(gateway.lender.provedNumbers.get(token)).toBe(target.mobileNo)
    expect(await verify(prefix)).toEqual([401, { code: 401 }])
  })

  test('expire after a minute, and at most five are valid at a time', async () => {
    const prefixes = []
    for (let i = 0; i < 5; i++) prefixes.push((await request())[1].prefix)
    expect(await request()).toEqual([429, { code: 429 }])
    gateway.lender.advanceClock(2 * MINUTE)
    expect(await verify(prefixes[4])).toEqual([401, { code: 401 }])
    expect((await request())[0]).toBe(200)
  })

  test('are sent to the number behind a nonce, and return a nonce that proves it', async () => {
    gateway.lender.numbersByNonce.set('a-nonce', target.mobileNo)
    const [, { prefix, ...reply }] = await request('DEVICE_UNBINDING', 'a-nonce')
    expect(reply).toEqual(target)
    const [, { nonce }] = await verify(prefix, ONE_TIME_PASSWORD, 'DEVICE_UNBINDING')
    expect(gateway.lender.provedNumbers.get(nonce)).toBe(target.mobileNo)
    expect(await request('DEVICE_UNBINDING', 'another')).toEqual([400, { code: 400 }])
  })

  test('can also be requested and checked by the older requests', async () => {
    const old = async (call: string, fields: object) =>
      (await (await gateway.post(`/ovfmobilegateway/api/common/${call}`, fields)).json()).data
    const send = () => old('requestOTP', { countryCode: '852', mobile: target.mobileNo })
    const { resultStatus, otpPrefix } = await send()
    expect(resultStatus).toBe('0')
    expect((await old('verifyOtp', { otpPrefix, otp: '654321' })).resultStatus).not.toBe('0')
    const typed = { otpPrefix, otp: ONE_TIME_PASSWORD, mobileNo: target.mobileNo, secret: 'digest', customerId: '' }
    expect(await old('verifyOtpForStl', typed)).toEqual({ resultStatus: '0', tempJwtToken: expect.any(String) })
    for (let i = 0; i < 5; i++) await send()
    expect(await send()).toEqual({ resultStatus: '21205' })
  })
})
