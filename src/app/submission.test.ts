/*
 * Submits the application to a local gateway, and checks the result for the button, the alerts,
 * the screens that open and the codes that the lender receives. Before each test the shared stores
 * get one complete application by a new applicant. A test then adds codes, changes the gateway's
 * answers or cuts the network, and presses as often as the user would. The stores, the gateway and
 * the mocked navigation outlive a test, so what one test leaves must be reset before the next.
 */
import { otpRequestSuccessReducer, otpVerifySuccessReducer } from '@/core/otpSlice'
import { loadingSelector } from '@/core/appSlice'
import { setVerifyCustomerTypeSuccess } from '@/application/customer/customerSlice'
import { processingSelector } from '@/application/idvSlice'
import { savingSaga } from '@/application/saving/savingSaga'
import { mockNavigationRef } from '@/core/content/testing/mockNavigationRef'
import { getCallsTo, eventually, gateway, goodAnswer, changeAnswers } from '@/core/content/testing/gatewaySetup'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import type { HkidValue } from '@/core/records/application'
import { navigationRef, type PopUpParams } from '@/core/navigation'
import { runRootSaga, store } from '@/core/store'
import { CONTACT_FORM, HKID_FORM, LOAN_FORM, MGM_FORM, PROMO_FORM } from '@/core/tables/formNames'
import { formStore, UPDATE_FORM } from '@/forms/formStore'
import type { FormId } from '@/forms/formValues'
import { i18n } from '@/i18n/translator'
import { phone } from '@/platform/simulatedPhone'
import { rootMgmSaga } from '@/referral/mgm/mgmSaga'
import { clearDataAfter } from '@/shared/flow/clearDataAfter'
import { deriveReferralCode } from '../../gateway/referral'
import { submitApplication } from '@/application/steps/preview/submitApplication'

const { lender } = gateway
const CHECK = 'api/mgm/validateReferralCode'
const SAVE = 'api/v2/application/applyIdv'
/**
 * Belongs to the identity card that `beforeEach` fills in, V778899 with the check digit 1, so the
 * applicant would be referring themselves. The friend's code comes from another card. Change the
 * card and this code together.
 */
const OWN_CODE = deriveReferralCode('V778899-1')
const FRIENDS_CODE = deriveReferralCode('A123456-3')

/** The open alerts with the newest last, and the names of the screens that have opened. */
let alerts: PopUpParams[]
let opened: string[]
/** The screen in front. */
let page: string

// The store lives as long as this test file, so the sagas start once and not before each test.
beforeAll(() => {
  runRootSaga(savingSaga)
  runRootSaga(rootMgmSaga)
})

beforeEach(async () => {
  ;({ alerts, opened } = mockNavigationRef())
  page = 'Preview'
  // Reads `page` at each call, so a test can change the screen in front while a submission is
  // still running.
  const showPage = () => ({ routes: [{ key: page, name: page }] })
  jest.spyOn(navigationRef, 'getRootState').mockImplementation(showPage as never)
  clearDataAfter('finished')
  lender.applications.clear()
  lender.drafts.clear()
  phone.set({ online: true })
  await applicationRecord.remove()
  // The forms are filled after all the clearing above, so that nothing removes them again.
  fill(LOAN_FORM, { loanAmount: 50_000, repayTenor: '24' })
  applyAs('61234567', { idNum: 'V778899', checksum: '1' })
})

/**
 * Makes the gateway and the app agree on who applies: the number that the gateway links to the
 * token must be the one in the store and in the contact form. The token is the same for each
 * applicant, so a second call replaces the first applicant.
 */
function applyAs(mobileNo: string, hkid: HkidValue) {
  lender.provedNumbers.set('token', mobileNo)
  store.dispatch(otpRequestSuccessReducer({ prefix: 'ABC', countryCode: '852', mobileNo }))
  store.dispatch(otpVerifySuccessReducer({ token: 'token', mobileNo }))
  fill(CONTACT_FORM, { mobilePhoneNo: mobileNo })
  fill(HKID_FORM, { hkid, dob: '1995/04/20' })
}

/**
 * Writes to the form store directly, so no form has to be open.
 */
function fill(id: FormId, values: object) {
  formStore.dispatch({ type: UPDATE_FORM, payload: { id, data: { values, errors: {} } } })
}

/** Submits the application. Returns the result that the button gets. */
const press = () => new Promise(submitApplication)
const headers = () => alerts.map(({ header }) => header)
/**
 * Takes both codes from the first part of each save request. A code that was not sent comes out as
 * undefined, which `toEqual` ignores, so `{}` stands for a request without codes. A code sent as
 * null does count, and must be expected as null.
 */
const sentCodes = () =>
  getCallsTo('applyIdv').map(({ parts: [part] = [] }) => {
    const { promoCode, mgmCrn } = (part as unknown as { value: { loanApplicationRequest: Record<string, unknown> } })
      .value.loanApplicationRequest
    return { promoCode, mgmCrn }
  })

test.each([
  ['friend', 'primaryBtnOnClick', { mgmCrn: FRIENDS_CODE }],
  ['promotion', 'secondaryBtnOnClick', { promoCode: 'WELCOME' }],
] as const)('sends only the code of the %s if the applicant has entered both', async (_, choose, code) => {
  fill(PROMO_FORM, { promoCode: 'WELCOME' })
  fill(MGM_FORM, { referralCode: FRIENDS_CODE })
  expect(await press()).toBe('failed')
  // Takes the alert away without a choice. Both codes remain, so the next press has to ask again.
  alerts.pop()
  expect(await press()).toBe('failed')
  expect(headers()).toEqual([i18n.t('mgm:conjunction_popup.title')])
  // The chosen button closes the alert by itself. It also causes the first of the two saves
  // expected below; the second comes from the last press.
  alerts[0]?.[choose]?.()
  expect(alerts).toEqual([])
  expect(await press()).toBe('sent')
  // The choice is saved at once, for an applicant who resumes the application on another day.
  expect(sentCodes()).toEqual([code, code])
})

test('refuses the applicant’s own referral code', async () => {
  fill(MGM_FORM, { referralCode: OWN_CODE })
  // The lender can refuse in three ways: by the gateway's own check of the code, by a successful
  // answer with `isValid` false, and by an error code. The applicant must see the same alert each
  // time.
  for (const answer of [undefined, { body: { code: 0, data: { isValid: false } } }, { body: { code: 1103 } }]) {
    if (answer) changeAnswers(answer, CHECK)
    expect(await press()).toBe('failed')
    expect(headers()).toEqual([i18n.t('mgm:invalid_popup.title')])
    alerts[0]?.secondaryBtnOnClick?.()
    // `splice(0)` also empties the list, so each round sees only the screen that it opened itself.
    expect(opened.splice(0)).toEqual(['EditMGM'])
  }
  expect(await press()).toBe('failed')
  // This button goes on without the code: the next press sends one request, and it holds neither
  // code.
  alerts[0]?.primaryBtnOnClick?.()
  expect(await press()).toBe('sent')
  expect(sentCodes()).toEqual([{}])
})

test('sends no referral code for an existing customer, and does not check it', async () => {
  applyAs('60000001', { idNum: 'A123456', checksum: '3' })
  store.dispatch(setVerifyCustomerTypeSuccess('exist'))
  fill(PROMO_FORM, { promoCode: 'WELCOME' })
  fill(MGM_FORM, { referralCode: OWN_CODE })
  expect(await press()).toBe('sent')
  expect(getCallsTo('validateReferralCode')).toEqual([])
  expect(sentCodes()).toEqual([{ promoCode: 'WELCOME', mgmCrn: null }])
})

test('sends nothing if another application has started while the referral code was checked', async () => {
  fill(MGM_FORM, { referralCode: FRIENDS_CODE })
  changeAnswers({ delay: 100 }, CHECK)
  // Not awaited, so that the screen changes during the 100 ms in which the gateway holds back its
  // answer. The submission then ends as failed, but without an alert over the new application.
  const pressed = press()
  page = 'TutorialScreen'
  expect(await pressed).toBe('failed')
  expect([sentCodes(), alerts]).toEqual([[], []])
})

const busy = 'common:SERVER_ERROR'
test.each([
  ['the referral code cannot be checked', [{ status: 500 }, CHECK], busy],
  ['the lender fails', [{ status: 500 }, SAVE], 'common:UNSURE.MSG'],
  ['the lender sends no reference number', [goodAnswer({ resultStatus: '0' }), SAVE], 'common:UNSURE.MSG'],
  ['the lender refuses', [goodAnswer({ resultStatus: '1' }), SAVE], 'common:DATA_ERROR'],
] as const)('shows one alert if %s, and the button can be pressed again', async (_, [change, path], message) => {
  fill(MGM_FORM, { referralCode: FRIENDS_CODE })
  // The changed answer holds for one request, so the second press meets the normal gateway and can
  // succeed.
  changeAnswers({ ...change, times: 1 }, path)
  expect(await press()).toBe('failed')
  expect(alerts.map(alert => alert.message)).toEqual([i18n.t(message)])
  expect([loadingSelector, processingSelector].some(isOn => isOn(store.getState()))).toBe(false)
  alerts.pop()
  expect(await press()).toBe('sent')
  expect(alerts).toEqual([])
})

test('can be sent again after the network was missing', async () => {
  phone.set({ online: false })
  expect(await press()).toBe('failed')
  // The alert may open later than the button gets its result, so this waits for it.
  await eventually(() => expect(alerts.map(alert => alert.message)).toEqual([i18n.t('common:SYSTEM.NO_NETWORK_MSG')]))
  alerts.pop()
  phone.set({ online: true })
  expect(await press()).toBe('sent')
})
