/*
 * Tests moving an account to another phone, and registering and using passkeys, by making the same
 * calls as the app. Both flows get a nonce for the customer's number, prove it with a one-time
 * password and hand in the resulting nonce. Each test starts its own gateway, because the flows
 * change bound phones, passkeys and used challenges.
 */
import { ONE_TIME_PASSWORD, PASSWORD } from './content/people'
import { TEST_DEVICE, startTestGateway } from './testGateway'
import { createTestPasskey } from './testPasskey'

let gateway: Awaited<ReturnType<typeof startTestGateway>>
beforeEach(async () => {
  gateway = await startTestGateway({ log: 'silent' })
})
afterEach(() => gateway.close())

type Fields = Record<string, unknown>

/**
 * Without a token the header is just `Bearer ` with nothing after it, which suits the routes that
 * need no login.
 */
async function call(path: string, fields: Fields = {}, token = '') {
  const reply = await gateway.post(`/ovfmobilegateway/${path}`, fields, { Authorization: `Bearer ${token}` })
  return reply.json()
}

/**
 * Takes either a user name with password or a passkey answer, since `login` is merged into the
 * phone's fields. Returns only `data`, which also describes a refused login.
 */
async function signIn(login: Fields, deviceId = TEST_DEVICE.uuid) {
  const phone = { deviceId, fcmToken: '', osName: 'iOS', osVersion: '18.1' }
  return (await call('auth/signIn', { ...phone, ...login })).data
}

/** Requests and enters a one-time password for the nonce. Returns the nonce that proves the number. */
async function proveNumber(nonce: string, usage: string) {
  const headers = { 'Accept-Language': 'zh-tw', 'X-DEVICE-ID': TEST_DEVICE.uuid }
  const send = async (path: string, body: Fields) =>
    (await gateway.send('POST', `/ovfmobilegateway/api/v2/otp/${path}`, body, headers)).json()
  // The nonce takes the place of the mobile number, so the test never needs the number itself. The
  // reply is passed on to `verify` as it is.
  const target = await send('request', { countryCode: '', mobileNo: nonce, usage })
  return (await send('verify', { ...target, password: ONE_TIME_PASSWORD, usage })).nonce
}

const elsewhere = { username: 'elsewhere', custId: 'S667788-8', dob: '1965-10-03' }

test('an account moves to another phone after its customer has proved identity card and mobile number', async () => {
  const login = { username: 'elsewhere', password: PASSWORD }
  expect(await signIn(login)).toMatchObject({ deviceBindingMisMatched: true })
  // The birthday is one day off, so the request is refused before any nonce is created.
  expect((await call('auth/unbind', { ...elsewhere, dob: '1965-10-04', nonce: '' })).data).toBeNull()

  const { nonce } = (await call('auth/unbind', { ...elsewhere, nonce: '' })).data
  // This nonce hasn't been proved yet, so it is refused. The refusal doesn't use it up, and the
  // next line can still prove it.
  expect((await call('auth/unbind', { ...elsewhere, nonce })).status.status).toBe(400)
  const proved = await proveNumber(nonce, 'DEVICE_UNBINDING')
  expect(await call('auth/unbind', { ...elsewhere, nonce: proved })).toEqual({ status: { status: 200 }, data: {} })
  expect(await signIn(login)).toMatchObject({ authenticated: true, deviceBound: true })
})

describe('passkeys', () => {
  const passkey = createTestPasskey()
  // Set by `startRegistration`, and needed by `finish` and `detect`, so these must come later.
  let token = ''
  // A function, because `gateway` has no value yet when the body of `describe` runs.
  const page = () => ({ origin: gateway.address })

  async function startRegistration() {
    token = (await signIn({ username: 'active', password: PASSWORD })).jwt
    const { nonce } = await call('api/webauth/register', { hkid: 'A123456-3', dob: '1990-03-15' }, token)
    const proved = await proveNumber(nonce, 'PASSKEY_REGISTRATION')
    return call('api/webauth/register/start', { nonce: proved }, token)
  }
  const finish = (answer: object) =>
    call('api/webauth/register/finish', { createResult: JSON.stringify(answer) }, token)
  // The reply holds the challenge as JSON inside a string, so it needs a second parse.
  const echo = async () => JSON.parse((await call('auth/echo')).data.value)
  const logIn = (answer: object) => signIn({ passkey: JSON.stringify(answer) })

  test('log in the customer who registered them, once per challenge', async () => {
    const challenge = await startRegistration()
    const detect = () => call('api/webauth/register/detect', {}, token)
    expect(await detect()).toBe(false)
    // An answer with a malformed id is refused without using up the challenge: the next line
    // succeeds with the same one. The third attempt fails because the second consumed it.
    expect((await finish({ ...passkey.create(challenge, page()), id: 5 })).status.status).toBe(400)
    expect((await finish(passkey.create(challenge, page()))).status.status).toBe(200)
    expect((await finish(passkey.create(challenge, page()))).status.status).toBe(400)
    expect(await detect()).toBe(true)

    const answer = passkey.get(await echo(), page())
    const { jwt } = await logIn(answer)
    // The middle part of the token holds its claims. They show whose passkey it was, as the login
    // itself named no user.
    expect(JSON.parse(atob(jwt.split('.')[1]))).toMatchObject({ userName: 'active' })
    expect(await logIn(answer)).toMatchObject({ authenticated: false, resultStatus: 'INVALID_CREDENTIAL' })
  })

  test('log in with the same answer after the account was unbound from another phone', async () => {
    await finish(passkey.create(await startRegistration(), page()))
    // Simulates a binding to another phone. The first person must be the customer who logs in as
    // `active`, or the login below wouldn't be refused for its device.
    gateway.lender.people[0]!.login.device = 'another-phone'
    const answer = JSON.stringify(passkey.get(await echo(), page()))
    expect(await signIn({ passkey: answer })).toMatchObject({ deviceBindingMisMatched: true })

    // The answer signed once serves for the refused login, both unbinding requests and the final
    // login. So neither a device mismatch nor unbinding may consume its challenge, unlike the
    // successful login in the test above.
    const who = { passkey: answer, custId: 'A123456-3', dob: '1990-03-15' }
    const { nonce } = (await call('auth/unbind', { ...who, nonce: '' })).data
    await call('auth/unbind', { ...who, nonce: await proveNumber(nonce, 'DEVICE_UNBINDING') })
    expect(await signIn({ passkey: answer })).toMatchObject({ authenticated: true, deviceBound: true })
  })
})
