/*
 * Runs the cross-sell saga against the real store and a simulated lender, then checks the
 * requests, the stored state, the callbacks and the alerts. Each test dispatches an action, waits
 * through `settle` or `eventually`, and compares what the lender received with what the store
 * holds. The saga is started once for the whole suite, so the state, the crash reports and the
 * recorded calls have to be reset around each test. `changeAnswers` replaces the lender's normal
 * answer for a path, which is how failures, delays and malformed bodies are produced.
 */
import { mockNavigationRef } from '@/core/content/testing/mockNavigationRef'
import { getCallsTo, eventually, gateway, changeAnswers } from '@/core/content/testing/gatewaySetup'
import type { PopUpParams } from '@/core/navigation'
import { runRootSaga, store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { phone } from '@/platform/simulatedPhone'
import { rootCrossSellSaga } from './crossSellSaga'
import {
  getCrossSellInfo,
  getTerms,
  getWelcomeGifts,
  resetCrossSellState,
  selectCrossSellState,
  setAccessToken,
  submitCrossSellApplication,
  syncBundleInfo,
  type WelcomeGift,
} from './crossSellSlice'

const { lender } = gateway
const customerId = 'V778899-1'
const GIFTS = 'api/crossSell/welcome-gifts'
const TOKEN = 'api/crossSell/token'
const TERMS = 'api/crossSell/terms'
const SAVE = 'api/v2/application/saveCrossSellProductInfo'
const choice = { primaryReferenceNo: 'REF1', crossSellProduct: ['08'] }

let alerts: PopUpParams[]

const crossSell = () => selectCrossSellState(store.getState())
/**
 * Shortens each call to the last part of its path and its status: a call to 'api/crossSell/token'
 * answered with 200 becomes 'token 200'. A call without an answer ends in 'undefined'.
 */
const asked = () => lender.calls.map(({ path, status }) => `${path.split('/').at(-1)} ${status}`)

beforeAll(() => void runRootSaga(rootCrossSellSaga))
beforeEach(() => {
  ;({ alerts } = mockNavigationRef())
  store.dispatch(resetCrossSellState())
  phone.crashReports.length = 0
})

// One request never gets an answer.
afterEach(() => void (lender.calls.length = 0))

async function settle() {
  // Waiting for a first call matters, because `loading` may still be false right after the
  // dispatch and the check would pass too early.
  await eventually(() => {
    expect(lender.calls.length).toBeGreaterThan(0)
    expect(store.getState().app.loading).toBe(false)
  })
}

/**
 * Returns the gift handed to `validateCallback`, or undefined if the callback was not called.
 */
async function askForGifts(promotionCode?: string) {
  let chosen: WelcomeGift | undefined
  store.dispatch(getWelcomeGifts({ customerId, promotionCode, validateCallback: gift => (chosen = gift) }))
  await settle()
  return chosen
}

/** Returns which callbacks a request has called. */
async function outcomeOf(
  start: (callbacks: {
    onSuccessCallback: () => void
    onFailureCallback: () => void
  }) => Parameters<typeof store.dispatch>[0],
) {
  // Collects every call in order, so a request that wrongly called both callbacks would give
  // 'success,failure' and match neither expected outcome.
  const called: string[] = []
  store.dispatch(
    start({
      onSuccessCallback: () => called.push('success'),
      onFailureCallback: () => called.push('failure'),
    }),
  )
  // Waits for a callback before settling, since an outcome can't be read until one has been
  // called.
  await eventually(() => expect(called).not.toEqual([]))
  await settle()
  return called.join()
}

describe('the access token', () => {
  test('is renewed once when it has expired, and the refused request is sent again unchanged', async () => {
    store.dispatch(setAccessToken('expired'))
    await askForGifts()
    expect(asked()).toEqual(['welcome-gifts 401', 'token 200', 'welcome-gifts 200'])
    expect(crossSell().welcomeGifts).not.toEqual([])

    // The order is the refused request, the renewal and the repeat. The renewal must go out
    // without the expired token, and the repeat must differ from the first request only in its
    // token.
    const [refused, renewal, repeated] = lender.calls
    const token = `Bearer ${crossSell().accessToken}`
    expect(refused?.headers['cc-authorization']).toBe('Bearer expired')
    expect(renewal?.headers).not.toHaveProperty('cc-authorization')
    expect(repeated).toMatchObject({ headers: { 'cc-authorization': token }, body: refused?.body })
    expect(phone.crashReports).toEqual([])

    // Calls add up within a test, so a single token call after this second request proves that the
    // renewed token was stored and used again.
    await askForGifts()
    expect(getCallsTo('token')).toHaveLength(1)
    expect(lender.calls.at(-1)).toMatchObject({ status: 200, headers: { 'cc-authorization': token } })
  })

  // The first case would loop without a limit on repeats, and the second would if a refused
  // renewal asked for a token itself. The last has no 401, so no renewal is tried at all.
  test.each([
    ['the request is refused again', GIFTS, { status: 401 }, ['welcome-gifts 401', 'token 200', 'welcome-gifts 401']],
    ['the renewal is refused with 401', TOKEN, { status: 401 }, ['welcome-gifts 401', 'token 401']],
    ['the renewal is refused with 403', TOKEN, { status: 403 }, ['welcome-gifts 401', 'token 403']],
    ['the new one is empty', TOKEN, { body: {} }, ['welcome-gifts 401', 'token 200']],
    ['the lender does not answer', GIFTS, { answer: 'hangUp' }, ['welcome-gifts undefined']],
  ] as const)('is renewed at most once if %s', async (_, path, change, expected) => {
    changeAnswers(change, path)
    await askForGifts()
    expect(asked()).toEqual(expected)
    expect(crossSell()).toMatchObject({ promotionCodeValid: null, promotionCodeMessage: 'Error' })
    // Searches all crash reports as one text: neither the customer's number nor a token may appear
    // in them.
    expect(JSON.stringify(phone.crashReports)).not.toMatch(/V778899|Bearer/)
  })
})

test('does not store gifts and terms that arrive after another application has begun', async () => {
  const begin = (formId: string) => store.dispatch(getCrossSellInfo({ formId, customerId }))
  begin('first')
  await settle()
  // Holds both answers back until `answer()` is called, so that they arrive after the reset.
  const answer = changeAnswers({ held: true }, GIFTS, `${TERMS}/CASH_REBATE`)
  store.dispatch(getWelcomeGifts({ customerId, promotionCode: 'CARD500' }))
  store.dispatch(getTerms({ customerId, type: 'CASH_REBATE' }))
  // Both requests must have reached the lender before the reset; otherwise the test would not
  // cover answers that are already on their way.
  await eventually(() => expect([...getCallsTo('welcome-gifts'), ...getCallsTo('CASH_REBATE')]).toHaveLength(2))
  store.dispatch(resetCrossSellState())
  begin('next')
  answer()
  await settle()
  expect(crossSell()).toMatchObject({ welcomeGifts: [], giftTerms: [], promotionCodeValid: null })
})

describe('a promo code', () => {
  test('chooses its gift if it is valid', async () => {
    const chosen = await askForGifts('CARD500')
    expect(crossSell()).toMatchObject({ promotionCodeValid: true, promotionCode: 'CARD500' })
    expect(chosen).toEqual(crossSell().welcomeGifts[0])
  })

  // A null validity means that the lender gave no verdict. Without a change, the lender's usual
  // answer to 'WRONG' is used, which is a refusal.
  test.each([
    [undefined, 'Promotion code is invalid or expired', false],
    [{ status: 400, body: {} }, 'Failed to get welcome gift', false],
    [{ status: 403 }, 'Feature disabled', false],
    [{ status: 500 }, 'Error', null],
    [{ body: { status: { status: 500 }, data: null } }, 'Error', null],
    [{ body: '<html>' }, 'Error', null],
  ])('is invalid only if the lender says so, and the gifts stay: %j', async (change, message, promotionCodeValid) => {
    await askForGifts()
    const { welcomeGifts } = crossSell()
    if (change) changeAnswers(change, GIFTS)
    expect(await askForGifts('WRONG')).toBeUndefined()
    // `welcomeGifts` holds the list from before the failed code, so this also proves that the list
    // was not emptied.
    expect(crossSell()).toMatchObject({ promotionCodeValid, promotionCodeMessage: message, welcomeGifts })
    // Only a missing verdict causes an alert. A refused code leaves its message in the state and
    // shows none.
    const told = promotionCodeValid === null ? [i18n.t('common:SERVER_ERROR')] : []
    await eventually(() => expect(alerts.map(alert => alert.message)).toEqual(told))
  })

  test('is not marked as invalid if there was none', async () => {
    changeAnswers({ status: 403 }, GIFTS)
    await askForGifts()
    expect(crossSell().promotionCodeValid).toBeNull()
  })
})

test('stores a gift’s terms beside the card’s until the card’s are requested again', async () => {
  const ask = (type?: string) => outcomeOf(callbacks => getTerms({ customerId, type, ...callbacks }))
  await ask()
  await ask('CASH_REBATE')
  expect(crossSell().terms.map(({ id }) => id)).toEqual(['key-facts', 'agreement'])
  expect(crossSell().giftTerms.map(({ id }) => id)).toEqual(['rebate'])

  // A server error, an empty body and a malformed entry count as failures, but an empty list is a
  // success.
  for (const [change, outcome] of [
    [{ status: 500 }, 'failure'],
    [{ body: '' }, 'failure'],
    [{ body: [null] }, 'failure'],
    [{ body: [] }, 'success'],
  ] as const) {
    // `times: 1` limits the change to one request, so each round starts from its own answer.
    changeAnswers({ ...change, times: 1 }, TERMS)
    expect(await ask()).toBe(outcome)
    // Two empty objects match only a list of exactly two entries. The card's terms therefore
    // survive each of these answers, while the gift's terms are cleared.
    expect(crossSell()).toMatchObject({ terms: [{}, {}], giftTerms: [] })
  }
})

describe('the products that are offered in addition to a loan', () => {
  const ask = () => outcomeOf(callbacks => getCrossSellInfo({ formId: 'SW1', customerId, ...callbacks }))
  // Gives the lender a draft under the same form id that `ask` sends.
  beforeEach(
    () =>
      void lender.drafts.set('SW1', {
        ...{ formId: 'SW1', stepName: 'HKIDInfo', createdAt: 0, progress: 'PENDING' },
        record: { customerId },
      }),
  )

  test.each([
    ['are stored if the lender offers both', {}, 'success', ['08', '88']],
    ['are none if the response has no data', { body: { status: { status: 200 } } }, 'success', []],
    [
      'are stored whatever the status is',
      { body: { status: { status: 400 }, data: { eligibleProducts: ['08'] } } },
      'success',
      ['08'],
    ],
    ['are unknown after an empty response', { body: '' }, 'failure', []],
    ['are unknown after a server error', { status: 500 }, 'failure', []],
  ])('%s', async (_, change, outcome, eligibleProducts) => {
    changeAnswers(change, 'api/v2/application/getCrossSellProductInfo')
    expect(await ask()).toBe(outcome)
    expect(crossSell()).toMatchObject({ primaryFormId: 'SW1', eligibleProducts })
  })

  test('are not stored if another application has begun before the answer', async () => {
    store.dispatch(getCrossSellInfo({ formId: 'SW1', customerId }))
    // Runs right after the dispatch, before any answer can arrive, so the answer belongs to an
    // application that is no longer current.
    store.dispatch(resetCrossSellState())
    await settle()
    expect(crossSell().eligibleProducts).toEqual([])
  })
})

test.each([
  [{ status: { status: 200 } }, 'success'],
  [{ status: { status: 200 }, data: { resultStatus: '1' } }, 'success'],
  [{ status: { status: 500 } }, 'failure'],
])('a choice that is answered with %j calls the callback for %s', async (body, outcome) => {
  changeAnswers({ body }, SAVE)
  expect(await outcomeOf(callbacks => submitCrossSellApplication({ ...choice, ...callbacks }))).toBe(outcome)
  expect(lender.calls[0]?.body).toMatchObject(choice)
})

test('shows that a choice may have been received if its answer gets lost, and calls no callback', async () => {
  changeAnswers({ answer: 'lost' }, SAVE)
  // One mock serves as both callbacks, so a single check covers success and failure.
  const callback = jest.fn()
  store.dispatch(submitCrossSellApplication({ ...choice, onSuccessCallback: callback, onFailureCallback: callback }))
  // Waiting for the alert comes first. Checked straight after the dispatch, the missing callback
  // would prove nothing.
  await eventually(() => expect(alerts.map(({ message }) => message)).toEqual([i18n.t('common:UNSURE.MSG')]))
  expect(callback).not.toHaveBeenCalled()
})

test('reports null for products that were not offered', async () => {
  // Leaves out three fields on purpose; the body below must carry them as null and not drop them.
  store.dispatch(syncBundleInfo({ primaryRefNo: 'REF1', revolvingLoanEnable: true }))
  await eventually(() => expect(lender.calls).toMatchObject([{ status: 200 }]))
  expect(lender.calls[0]?.body).toMatchObject({
    ...{ primaryRefNo: 'REF1', revolvingLoanRefNo: null, revolvingLoanEnable: true },
    ...{ creditCardRefNo: null, creditCardOptEnable: null },
  })
})
