/*
 * Runs the four one-time password sagas by hand against the local gateway and the real store, and
 * checks the stored state, the callbacks, the alerts and the screens that open. Navigation is
 * replaced by spies, which sort what the sagas open into `alerts` and `opened`. The helpers that
 * verify a password take its prefix and receiver from the store, so a test has to request one
 * first. To make the lender misbehave, a test pushes an entry to `lender.switches` before the
 * call. The older gateway interface has its own helpers and tests at the end.
 */
import type { Failure } from '@/core/gateway/answers'
import { gateway } from '@/core/gateway/testing/localGateway'
import { navigationRef, type PopUpParams } from '@/core/navigation'
import { runRootSaga, store } from '@/core/store'
import { i18n, type TextKey } from '@/i18n/translator'
import { otpRequestAction, otpVerifyAction, requestOtpAction, verifyOtpAction } from './otpSaga'
import {
  getOtpRequest,
  otpRequestReducer,
  otpRequestSuccessReducer,
  otpVerifyReducer,
  proofSelector,
  resetOtp,
  verifyOtpRequest,
  type OtpUsage,
} from '@/core/otpSlice'

const { lender } = gateway
/**
 * The passwords that a test registers at the lender hold only a number and an end time, and this
 * code is still accepted for them.
 */
const CODE = '123456'
const target = { countryCode: '852', mobileNo: '60000001' }

let alerts: (string | undefined)[]
const opened = jest.fn()
beforeEach(() => {
  alerts = []
  opened.mockClear()
  // A prefix or token left by the previous test would let a verification or a proof succeed
  // without a request.
  store.dispatch(resetOtp())
  lender.oneTimePasswords.clear()
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true)
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes: [] } as never)
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue(undefined)
  jest.spyOn(navigationRef, 'navigate').mockImplementation((...to: unknown[]) => opened('push', to[0]))
  // Alerts are popups that are opened by a navigation action too, so they are told apart by the
  // route name. Only their message is kept. Any other action is recorded by its type in lower
  // case, such as `replace`.
  jest.spyOn(navigationRef, 'dispatch').mockImplementation(action => {
    const { type, payload } = action as { type: string; payload: { name: string; params?: PopUpParams } }
    if (payload.name === 'AlertPopUp') alerts.push(payload.params?.message)
    else opened(type.toLowerCase(), payload.name)
  })
})

const otp = () => store.getState().otp
const proofOf = (mobileNo: string) => proofSelector(store.getState(), mobileNo)
/** Waits until the alert of a failed request has opened. It opens after the request has ended. */
const alertsShown = () => new Promise(setImmediate)
const translate = (...keys: TextKey[]) => keys.map(key => i18n.t(key))

/**
 * Returns the error code of a failed request. The result is undefined after a success, but also
 * after a failure without a code, so tests of such failures look at the alerts or the state
 * instead.
 */
async function request(usage: OtpUsage = 'SWA', mobileNo = target.mobileNo, requestedNumber?: typeof target) {
  const failCallback = jest.fn<void, [Failure]>()
  const action = otpRequestReducer({
    ...target,
    mobileNo,
    requestedNumber,
    usage,
    nextPage: '',
    failCallback,
  })
  // Running the saga by hand gives the action only to the saga. The reducers need it as well.
  store.dispatch(action)
  await runRootSaga(otpRequestAction, action).toPromise()
  return failCallback.mock.calls[0]?.[0].code
}

/**
 * Checks a password against the last request in the store. Returns the lender's reply after a
 * success, and otherwise the error code, which is undefined if the failure has none.
 */
async function verify(password: string, usage: OtpUsage = 'SWA') {
  const { prefix, countryCode, mobileNo, requestedNumber } = otp()
  const answers = { successCallback: jest.fn(), failCallback: jest.fn<void, [Failure]>() }
  const action = otpVerifyReducer({
    prefix,
    password,
    countryCode,
    mobileNo,
    requestedNumber,
    usage,
    ...answers,
  })
  await runRootSaga(otpVerifyAction, action).toPromise()
  return answers.successCallback.mock.calls[0]?.[0] ?? answers.failCallback.mock.calls[0]?.[0].code
}

test('a correct password gives a token, a wrong and an expired one give an error code', async () => {
  await request()
  expect(otp()).toMatchObject({ ...target, prefix: expect.stringMatching(/^[A-Z]+$/) })
  expect(await verify('000000')).toBe('400')
  expect(otp()).toMatchObject({ verifyStatus: false, token: '' })
  const reply = await verify(CODE)
  expect(otp()).toMatchObject({ verifyStatus: true, token: reply.token })
  // A password works only once: the second use gives 401, where a wrong one gave 400. The failure
  // leaves the earlier token in the store.
  expect(await verify(CODE)).toBe('401')
  expect(otp().token).toBe(reply.token)
  // `otpVerifyAction` shows no alert itself, because telling the customer is up to `failCallback`.
  expect(alerts).toEqual([])
})

test('a token proves only the number that was verified, not one that was requested since', async () => {
  await request()
  // Not awaited yet: `verify` runs up to its first `await`, so it has already read 60000001 from
  // the store when the next line puts 60000002 there. The token must be stored for the number in
  // the action, not for the one in the store when the answer arrives.
  const answer = verify(CODE)
  store.dispatch(otpRequestSuccessReducer({ prefix: 'AB', mobileNo: '60000002' }))
  const { token } = await answer
  expect(['60000001', '60000002'].map(proofOf)).toEqual([token, ''])
  // The same digits in another country are another number.
  expect(proofSelector(store.getState(), target.mobileNo, '853')).toBe('')
})

test.each(['+85260000001', '852-60000001', '6000 0001', '****0001'])(
  'proves the number as it was typed, if the lender writes it as %s, also with a second password',
  async mobileNo => {
    // With `****0001`, the first round sends the typed 60000001, and the lender's spelling ends up
    // in `mobileNo`. The second round sends `****0001` as the number, as a resend may do, and only
    // `requestedNumber` still carries 60000001. The token has to be stored under that one.
    for (const prefix of ['AAA', 'BBB']) {
      // The answer to the request is scripted, so the password for its prefix is registered here.
      // `times: 1` below limits the script to one request, so each round gets its own prefix.
      lender.oneTimePasswords.set(prefix, { mobile: target.mobileNo, endsAt: Infinity })
      const body = { prefix, countryCode: '852', mobileNo }
      lender.switches.push({ path: '/ovfmobilegateway/api/v2/otp/request', body, times: 1 })
      await request('SWA', otp().mobileNo || target.mobileNo, otp().requestedNumber)
      expect(otp()).toMatchObject({ prefix, mobileNo })
      const { token } = await verify(CODE)
      expect(proofOf(target.mobileNo)).toBe(token)
    }
  },
)

test('accepts a nonce in place of the number, and returns one after the verification', async () => {
  lender.numbersByNonce.set('nonce-1', '60000002')
  await request('DEVICE_UNBINDING', 'nonce-1')
  expect(otp().mobileNo).toBe('60000002')
  expect(await verify(CODE, 'DEVICE_UNBINDING')).toMatchObject({ nonce: expect.any(String) })
})

test('shows an alert after too many requests, and keeps the last password', async () => {
  // Five requests pass, and the sixth is refused with 429.
  for (let i = 0; i < 5; i++) expect(await request()).toBeUndefined()
  const { prefix } = otp()
  expect(await request()).toBe('429')
  expect(alerts).toEqual(translate('common:TRY_LATER'))
  // The customer can still enter the password that was sent last, so a refused request mustn't
  // clear its prefix.
  expect(otp().prefix).toBe(prefix)
  expect(store.getState().app.loading).toBe(false)
})

test('shows an alert if no answer arrives', async () => {
  // The wildcard covers the request and the verification, and without `times` the entry isn't used
  // up by the first. Neither failure has a code, hence the undefined below.
  lender.switches.push({ path: '/ovfmobilegateway/api/v2/otp/*', answer: 'hangUp' })
  await request()
  expect(alerts).toEqual(translate('common:SERVER_ERROR'))
  expect(await verify(CODE)).toBeUndefined()
  expect(otp().verifyStatus).toBe(false)
})

describe('an answer', () => {
  const turn = (path: 'request' | 'verify', body: unknown) =>
    lender.switches.push({ path: `/ovfmobilegateway/api/v2/otp/${path}`, body })

  test.each([
    ['that is empty', ''],
    ['that is a web page', '<html>'],
    ['without a prefix', { countryCode: '852', mobileNo: target.mobileNo }],
  ])('%s counts as a failed request', async (_, body) => {
    turn('request', body)
    await request()
    expect(alerts).toEqual(translate('common:SERVER_ERROR'))
    expect(otp().prefix).toBe('')
  })

  test.each([
    ['that is empty', ''],
    ['that is a web page', '<html>'],
    ['without a token', {}],
  ])('%s counts as a failed verification', async (_, body) => {
    await request()
    turn('verify', body)
    expect(await verify(CODE)).toBeUndefined()
    expect(otp()).toMatchObject({ verifyStatus: false, token: '' })
  })
})

describe('the older gateway interface', () => {
  // Returns 1 if only `successCallback` was called, and -1 if only `failCallback` was. Calling
  // neither or both gives 0, so the tests also notice a missing or an extra callback.
  async function requestOlder(mobile = target.mobileNo) {
    const answers = { successCallback: jest.fn(), failCallback: jest.fn() }
    const action = getOtpRequest({ mobile, countryCode: '852', resend: true, ...answers })
    await runRootSaga(requestOtpAction, action).toPromise()
    return answers.successCallback.mock.calls.length - answers.failCallback.mock.calls.length
  }
  async function verifyOlder(code: string, usage: 'STL' | '' = '') {
    const { mobile, otpPrefix } = otp().otpObj
    const answers = { successCallback: jest.fn(), failCallback: jest.fn() }
    const otpResponse = { secret: 'digest', customerId: '', otpPrefix, otp: code, mobileNo: mobile }
    // Recorded in the same list as the screens, so that a test can check that it runs before the
    // next one opens.
    const beforeNext = () => opened('prepared')
    const action = verifyOtpRequest({ otpResponse, usage, linkPath: 'ForgotPasswordReset', beforeNext, ...answers })
    await runRootSaga(verifyOtpAction, action).toPromise()
    return answers.successCallback.mock.calls.length - answers.failCallback.mock.calls.length
  }
  const answerWith = (data: object) => ({ body: { status: { status: 200 }, data } })

  test.each(['', 'STL'] as const)('opens the next screen after a correct password (usage "%s")', async usage => {
    expect(await requestOlder()).toBe(1)
    expect(await verifyOlder('000000', usage)).toBe(-1)
    expect(otp().verifyStatus).toBe(false)
    expect(await verifyOlder(CODE, usage)).toBe(1)
    // The wrong password has opened nothing. The next screen is pushed, not replaced, because the
    // lender's answer brought a token.
    expect(opened.mock.calls).toEqual([['prepared'], ['push', 'ForgotPasswordReset']])
    const fields = Object.keys(lender.calls.at(-1)?.body as object)
    // Only the check for a forgotten password sends the digest. The other one sends just the
    // prefix and the password.
    expect(fields.includes('secret')).toBe(usage === 'STL')
  })

  test('only the result status decides', async () => {
    const answer = (data: object) => ({
      path: '/ovfmobilegateway/api/common/*',
      times: 1,
      body: { status: null, data },
    })
    lender.switches.push(answer({ resultStatus: '0', otpPrefix: 'ABC' }))
    expect(await requestOlder()).toBe(1)
    lender.switches.push(answer({ resultStatus: '0', tempJwtToken: 'token' }))
    expect(await verifyOlder(CODE)).toBe(1)
    expect(alerts).toEqual([])
  })

  // The alert is the top route, so a replacement without a `source` would hit the alert and leave
  // the password screen open. The answer has no token and the store was reset, which makes the
  // saga replace the screen.
  test('without a token, the next screen replaces the current one, and not the alert above it', async () => {
    const routes = [
      { key: 'page', name: 'ZolvaRegistrationOTP' },
      { key: 'alert', name: 'AlertPopUp' },
    ]
    jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes } as never)
    await requestOlder()
    lender.switches.push({ path: '/ovfmobilegateway/api/common/verifyOtp', ...answerWith({ resultStatus: '0' }) })
    expect(await verifyOlder(CODE)).toBe(1)
    expect(opened).toHaveBeenCalledWith('replace', 'ForgotPasswordReset')
    expect(navigationRef.dispatch).toHaveBeenCalledWith(expect.objectContaining({ source: 'page' }))
  })

  test.each([
    ['refuses the request', { body: { status: { status: 500, error: 'DATABASE' }, data: null } }],
    ['is down', { status: 500 }],
    ['sends an empty answer', { body: '' }],
  ])('does not call a password wrong if the lender %s', async (_, change) => {
    await requestOlder()
    lender.switches.push({ path: '/ovfmobilegateway/api/common/verifyOtp', ...change })
    expect(await verifyOlder(CODE)).toBe(-1)
    // `VerificationCode` reads false as a wrong password. Undefined makes it answer `alertShown`,
    // so the customer isn't told to correct a password that was never judged.
    expect(otp()).toMatchObject({ verifyStatus: undefined, loading: false })
    await alertsShown()
    expect(alerts).toEqual(translate('common:SERVER_ERROR'))
  })

  // The first number has 7 digits, one less than required, so it fails before any request is sent.
  // An answer with status 0 but no prefix is a success for the gateway, yet no password was sent,
  // so it gets the same alert as 21205.
  test.each([
    ['the number is too short', '6000001', undefined, 'mobileVerification:form_error_invalid_mobile_format'],
    ['the last one is too recent', target.mobileNo, answerWith({ resultStatus: '21205' }), 'common:please_retry'],
    ['the answer has no prefix', target.mobileNo, answerWith({ resultStatus: '0' }), 'common:please_retry'],
    ['the answer is unknown', target.mobileNo, answerWith({ resultStatus: '9' }), 'common:SERVER_ERROR'],
    ['the lender is down', target.mobileNo, { status: 500 }, 'common:SERVER_ERROR'],
  ] as const)('shows why no new password was sent: %s', async (_, mobile, change, message) => {
    if (change) lender.switches.push({ path: '/ovfmobilegateway/api/common/requestOTP', ...change })
    expect(await requestOlder(mobile)).toBe(-1)
    await alertsShown()
    expect(alerts).toEqual(translate(message))
    expect(otp().loading).toBe(false)
  })
})
