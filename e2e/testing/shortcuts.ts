import type { Page } from '@playwright/test'
import { ONE_TIME_PASSWORD, PASSWORD } from '../../gateway/content/people'
import { TEST_DEVICE } from '../../gateway/testDevice'
import { otpRequestSuccessReducer, otpVerifySuccessReducer } from '../../src/core/otpSlice'
import { setZolvaLoginSuccess } from '../../src/account/zolvaSlice'
import { CONTACT_FORM } from '../../src/core/tables/formNames'
import type { RouteName } from '../../src/core/tables/routes'
import type { ScreenShortcut } from '../../src/platform/simulatedPhone'
import { getFormsBefore } from './applicationForms'
import type { Lender } from './lender'

const openShortcut = (page: Page, shortcut: ScreenShortcut) =>
  page.evaluate(shortcut => phone.takeShortcut(shortcut), shortcut)

/**
 * Logs a customer in without the login form, and opens the account area. The app must be running. Marks the biometric
 * login as offered already, so that the app doesn't offer it now.
 */
export async function openAccountArea(page: Page, lender: Lender, deviceId: string, username: string) {
  const actions = await getLoginActions(lender, deviceId, username)
  await page.evaluate(key => localStorage.setItem(key, 'TRUE'), `LAST_PROMPTED_WHEN_LOGIN_${username}`)
  await openShortcut(page, { actions, screen: 'Zolva' })
}

/** The part of `Lender` that sends requests. Unit tests have one of their own. */
type LenderClient = { send: Lender['send'] }

/**
 * Logs one of the test customers in at the local gateway, through `lender`. Returns Redux actions. Dispatch them to log
 * the customer in to the app as well.
 */
export async function getLoginActions(lender: LenderClient, deviceId: string, username: string) {
  const device = { ...TEST_DEVICE, uuid: deviceId, submitTime: new Date().toISOString() }
  const login = { username, password: PASSWORD, deviceId, fcmToken: '', osName: 'iOS', osVersion: '18.1' }
  const { jwt } = (await lender.send('auth/signIn', { ...device, ...login })).data
  return [setZolvaLoginSuccess({ authenticated: true, jwt, username })]
}

/**
 * Opens a step of the loan application directly. The app must be running. Sets the forms before the step to example
 * values. If one of the forms has a mobile number, verifies the number.
 * `forms` replaces or adds whole forms, by the form's name.
 */
export async function openApplicationStep(
  page: Page,
  lender: Lender,
  step: RouteName,
  forms: Record<string, object> = {},
) {
  const values = { ...getFormsBefore(step), ...forms }
  const actions = CONTACT_FORM in values ? await getVerifiedNumberActions(lender, values[CONTACT_FORM] as Contact) : []
  const slices = Object.entries(values).map(([name, values]) => [name, { values }])
  await openShortcut(page, { actions, forms: Object.fromEntries(slices), screen: step })
}

type Contact = { mobilePhoneNo: string }

/**
 * Verifies a mobile number at the gateway by a one-time password. Returns Redux actions that make the number verified
 * in the app too when they are dispatched.
 */
export async function getVerifiedNumberActions(lender: LenderClient, { mobilePhoneNo: mobileNo }: Contact) {
  const target = { countryCode: '852', mobileNo, usage: 'SWA' }
  const code = await lender.send('api/v2/otp/request', target)
  const typed = { ...target, prefix: code.prefix, password: ONE_TIME_PASSWORD }
  const { token } = await lender.send('api/v2/otp/verify', typed)
  return [otpRequestSuccessReducer(code), otpVerifySuccessReducer({ token, mobileNo })]
}
