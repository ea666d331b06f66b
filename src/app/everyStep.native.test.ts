import { MOMENT } from '@/platform/testing/phoneHand'
import { pass } from '@/platform/testing/phoneMotion'
import { faults as mistakes, tryAll } from '@/platform/testing/phoneTrial'
import { waitUntil } from '@/platform/testing/phoneViews'
import { currentRoute, navigationRef } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { POPUPS } from '@/core/tables/screens'
import { phone, type Shortcut } from '@/platform/pretendedPhone'
import { formsBefore } from '../../e2e/testing/application'
import { proveNumber, signIn } from '../../e2e/testing/shortcuts'
import { DEVICE } from '../../gateway/testing'
import { openShortcuts } from './start/shortcuts.web'
import { closeApp, faults, openApp, reachPage } from './testing/wholeApp'

// Hands try whatever stands on the pages that everybody walks through. Each page has behind it what leads there.

let gateway: Awaited<ReturnType<typeof openApp>>
const lender = {
  async ask(path: string, body: object) {
    const headers = { 'Accept-Language': 'en-US', Authorization: 'Bearer ' }
    return (await gateway.send('POST', `/ovfmobilegateway/${path}`, body, headers)).json()
  },
}

async function take(shortcut: Shortcut) {
  let isThere = false
  void phone.takeShortcut(shortcut).then(() => (isThere = true))
  await waitUntil(() => isThere)
  await pass(MOMENT)
}

/** Nothing lies beneath the page: what is beneath costs time. */
async function beginAtHome() {
  navigationRef.resetRoot({ routes: [{ name: 'swa' }] })
  await pass(MOMENT)
}

async function openStep(screen: RouteName) {
  await beginAtHome()
  const forms = Object.entries(formsBefore(screen)).map(([name, values]) => [name, { values }])
  await take({
    actions: await proveNumber(lender, { mobilePhoneNo: '61234567' }),
    forms: Object.fromEntries(forms),
    screen,
  })
}

async function openInAccount(screen: RouteName) {
  await beginAtHome()
  await take({ actions: await signIn(lender, DEVICE.uuid, 'active'), screen: 'Zolva' })
  await take({ screen })
}

/** Whoever a button has led away comes back to try the next. */
async function tryPage(page: RouteName, open: (page: RouteName) => Promise<void>) {
  const { calls } = gateway.lender
  const known = calls.length
  const isPopUp = () => POPUPS.includes(currentRoute()?.name ?? '')
  async function look() {
    await waitUntil(() => calls.every(({ status }) => status))
    if (currentRoute()?.name !== page && !isPopUp()) await open(page)
    const { name = '', key } = currentRoute() ?? {}
    return { name, key: isPopUp() ? key : name, isPopUp: isPopUp() }
  }
  await open(page)
  await reachPage(page)
  await tryAll(look)
  const refused = calls.slice(known).filter(({ status }) => status === 400)
  const found = [
    ...refused.map(({ path }) => `The lender can't read ${path}`),
    ...mistakes.splice(0),
    ...faults.splice(0),
  ]
  expect([page, ...found]).toEqual([page])
}

beforeAll(async () => {
  gateway = await openApp()
  await reachPage('HomeScreen')
  openShortcuts()
})
afterAll(closeApp)

test.each(['FundTransfer', 'Repayment'] as const)('the page %s of an account', page => tryPage(page, openInAccount))

test.each([
  'MobileVerificationInfo',
  'LoanRequest',
  'HkidSelection',
  'HKIDInfo',
  'PersonalInfo',
  'Promotions',
  'Expense',
  'Residential',
  'Occupation',
  'EmploymentInfo',
  'Preview',
] as const)('the step %s of an application', step => tryPage(step, openStep))
