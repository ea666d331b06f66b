import { faults as mistakes, tryAll } from '@/platform/testing/phoneTrial'
import { waitUntil } from '@/platform/testing/phoneViews'
import { currentRoute } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { POPUPS } from '@/core/tables/screens'
import { openInAccount, openStep, openWithShortcuts } from './testing/openPage'
import { closeApp, faults, reachPage } from './testing/wholeApp'

// Hands try whatever stands on the pages that everybody walks through.

let gateway: Awaited<ReturnType<typeof openWithShortcuts>>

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
  gateway = await openWithShortcuts()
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
