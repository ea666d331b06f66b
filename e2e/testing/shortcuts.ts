import type { Page } from '@playwright/test'
import { ONE_TIME_PASSWORD, PASSWORD } from '../../gateway/content/people'
import { DEVICE } from '../../gateway/testPhone'
import { otpRequestSuccessReducer, otpVerifySuccessReducer } from '../../src/account/otp/otpSlice'
import { zolvaSlice } from '../../src/account/zolvaSlice'
import type { ZolvaUserInfo } from '../../src/core/records/accountHolder'
import { CONTACT_FORM } from '../../src/core/tables/formNames'
import type { RouteName } from '../../src/core/tables/routes'
import type { Shortcut } from '../../src/platform/pretendedPhone'
import { formsBefore } from './application'
import type { Lender } from './lender'

const take = (page: Page, shortcut: Shortcut) => page.evaluate(shortcut => phone.takeShortcut(shortcut), shortcut)

/** Opens the account area as one of the lender's people. */
export async function logIn(page: Page, lender: Lender, deviceId: string, username: string) {
  const device = { ...DEVICE, uuid: deviceId, submitTime: new Date().toISOString() }
  const login = { username, password: PASSWORD, deviceId, fcmToken: '', osName: 'iOS', osVersion: '18.1' }
  const { jwt } = (await lender.ask('auth/signIn', { ...device, ...login })).data
  const userInfo: ZolvaUserInfo = (await lender.ask('api/user/info', device, jwt)).data.userInfo

  const { accountDetails: accounts, installmentAccountDetails: installments } = userInfo
  const [first = null] = [...accounts].sort((a, b) => Number(!!a.effectBy) - Number(!!b.effectBy))
  const zolva = zolvaSlice.actions
  const actions = [
    zolva.setZolvaLoginSuccess({ authenticated: true, jwt, username }),
    zolva.getZolvaUserInfoSuccess(userInfo),
    zolva.getZolvaAccountDetailSuccess(accounts),
    zolva.setActiveAccounts(accounts.filter(({ effectBy }) => effectBy)),
    zolva.setActiveInstallmentAccounts(installments),
    zolva.setActiveAccount(first),
    zolva.setAccountActive(!first || !!first.effectBy),
    zolva.setHasAccount(true),
  ]
  await take(page, { actions, screen: 'Zolva' })
}

/** Opens a step of the application. What comes before it is filled in, and the mobile number is proved. */
export async function resumeAt(page: Page, lender: Lender, step: RouteName, forms: Record<string, object> = {}) {
  const values = { ...formsBefore(step), ...forms }
  const actions = CONTACT_FORM in values ? await proveNumber(lender, values[CONTACT_FORM] as Contact) : []
  const slices = Object.entries(values).map(([name, values]) => [name, { values }])
  await take(page, { actions, forms: Object.fromEntries(slices), screen: step })
}

type Contact = { mobilePhoneNo: string }

async function proveNumber(lender: Lender, { mobilePhoneNo: mobileNo }: Contact) {
  const target = { countryCode: '852', mobileNo, usage: 'SWA' }
  const code = await lender.ask('api/v2/otp/request', target)
  const typed = { ...target, prefix: code.prefix, password: ONE_TIME_PASSWORD }
  return [otpRequestSuccessReducer(code), otpVerifySuccessReducer(await lender.ask('api/v2/otp/verify', typed))]
}
