import type { Action } from '@reduxjs/toolkit'
import { endSession } from '@/account/session/endSession'
import { rootZolvaSaga } from '@/account/zolvaSaga'
import { zolvaLogin } from '@/account/zolvaSlice'
import { loadingSelector } from '@/core/appSlice'
import { waitForAnswers, eventually, gateway } from '@/core/content/testing/gatewaySetup'
import { navigate, type PopUpParams } from '@/core/navigation'
import { runRootSaga, store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { newPeople, PASSWORD } from '../../../gateway/content/people'

// For tests of what customers do after their login. Start the test file with `jest.mock('@/core/navigation')`.

beforeAll(() => {
  i18n.changeLanguage('en')
  runRootSaga(rootZolvaSaga)
})

const { lender } = gateway
/** Returns the state of the account area. */
export const getZolvaState = () => store.getState().zolva

/** The two accounts of the customer `twoloans`. */
export const FIRST_ACCOUNT = '10080000007'
export const SECOND_ACCOUNT = '10080000017'

/** For `changeAnswers`: the lender refuses the request. */
export const REFUSED_ANSWER = { body: { status: { status: 500, error: 'SERVER_ERROR' }, data: null } }
/** The app shows this if a request has failed and there is no better explanation. */
export const BUSY_MESSAGE = 'The system is busy, please try again.'
/** The app shows this if a request may have been carried out. */
export const UNCONFIRMED_MESSAGE =
  'We could not confirm in time whether your request went through. Please check before you send it again.'

/** Clears the calls of all mocks, dispatches an action, and waits until the loading overlay is gone. */
export async function dispatchAndWait(action: Action) {
  jest.clearAllMocks()
  store.dispatch(action)
  await eventually(() => expect(loadingSelector(store.getState())).toBe(false))
}

/**
 * Returns the messages of the alerts that were opened since the last `dispatchAndWait` began. Any other screen that was
 * opened adds undefined to the list.
 */
export const getAlertMessages = () =>
  jest.mocked(navigate).mock.calls.map(([, params]) => (params as PopUpParams | undefined)?.message)

/**
 * Logs in as one of the test customers that the README lists. First logs out the last customer, and resets the accounts
 * of all customers at the gateway. Also clears the recorded calls of all mocks.
 */
export async function logIn(username = 'twoloans') {
  endSession()
  await waitForAnswers()
  lender.people = newPeople()
  lender.ledgers.clear()
  await dispatchAndWait(zolvaLogin({ username, password: PASSWORD }))
}
