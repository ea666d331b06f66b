import { controlFaults, tryEveryControl } from '@/platform/testing/tryEveryControl'
import { waitUntil } from '@/platform/testing/renderer'
import { getTopRoute } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { POPUPS } from '@/core/tables/screens'
import { openAccountScreen, openApplicationStep, startAppWithShortcuts } from './testing/openScreen'
import { stopApp, unexpectedLogs, waitForScreen } from './testing/startApp'

// Tries every control on the screens that most users go through.

let gateway: Awaited<ReturnType<typeof startAppWithShortcuts>>

/** Tries all controls of a screen. `open` opens it, also again after a control has led away. */
async function tryScreen(screen: RouteName, open: (screen: RouteName) => Promise<void>) {
  const { calls } = gateway.lender
  const callsBefore = calls.length
  const isPopUp = () => POPUPS.includes(getTopRoute()?.name ?? '')
  async function returnToScreen() {
    await waitUntil(() => calls.every(({ status }) => status))
    if (getTopRoute()?.name !== screen && !isPopUp()) await open(screen)
    const { name = '', key } = getTopRoute() ?? {}
    return { name, key: isPopUp() ? key : name, isPopUp: isPopUp() }
  }
  await open(screen)
  await waitForScreen(screen)
  await tryEveryControl(returnToScreen)
  const refused = calls.slice(callsBefore).filter(({ status }) => status === 400)
  const found = [
    ...refused.map(({ path }) => `The gateway found an invalid request to ${path}`),
    ...controlFaults.splice(0),
    ...unexpectedLogs.splice(0),
  ]
  expect([screen, ...found]).toEqual([screen])
}

beforeAll(async () => {
  gateway = await startAppWithShortcuts()
})
afterAll(stopApp)

test.each(['FundTransfer', 'Repayment'] as const)('every control works on the screen %s of the account area', screen =>
  tryScreen(screen, openAccountScreen),
)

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
] as const)('every control works in the step %s of the application', step => tryScreen(step, openApplicationStep))
