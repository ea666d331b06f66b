import { AFTER_PRESS_MS } from '@/platform/testing/touchInput'
import { advanceTime } from '@/platform/testing/timeAndAnimations'
import { waitUntil } from '@/platform/testing/renderer'
import { navigationRef } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { phone, type ScreenShortcut } from '@/platform/simulatedPhone'
import { getFormsBefore } from '../../../e2e/testing/applicationForms'
import { getVerifiedNumberActions, getLoginActions } from '../../../e2e/testing/shortcuts'
import { TEST_DEVICE } from '../../../gateway/testGateway'
import { listenForShortcuts } from '../start/shortcuts.web'
import { startApp, waitForScreen } from './startApp'

// Opens screens directly that take many steps to reach, with the data that these steps would have left.

type Lender = Parameters<typeof getLoginActions>[0]
let lender: Lender

/**
 * Starts the app like `startApp`, and waits for the home screen. Returns the app's gateway. Call it before
 * `openApplicationStep` and `openAccountScreen`.
 */
export async function startAppWithShortcuts(options?: Parameters<typeof startApp>[0]) {
  const gateway = await startApp(options)
  lender = {
    async send(path, body) {
      const headers = { 'Accept-Language': 'en-US', Authorization: 'Bearer ' }
      return (await gateway.send('POST', `/ovfmobilegateway/${path}`, body, headers)).json()
    },
  }
  await waitForScreen('HomeScreen')
  listenForShortcuts()
  return gateway
}

async function openShortcut(shortcut: ScreenShortcut) {
  let isOpen = false
  void phone.takeShortcut(shortcut).then(() => (isOpen = true))
  await waitUntil(() => isOpen)
  await advanceTime(AFTER_PRESS_MS)
}

/** Closes all screens except home. Beneath the screen under test they would cost time. */
async function returnToHome() {
  navigationRef.resetRoot({ routes: [{ name: 'swa' }] })
  await advanceTime(AFTER_PRESS_MS)
}

/**
 * Closes all screens except home, and opens a step of the application. All forms before it are filled in, and the
 * mobile number is verified. Call `startAppWithShortcuts` first.
 */
export async function openApplicationStep(screen: RouteName) {
  await returnToHome()
  const forms = Object.entries(getFormsBefore(screen)).map(([name, values]) => [name, { values }])
  await openShortcut({
    actions: await getVerifiedNumberActions(lender, { mobilePhoneNo: '61234567' }),
    forms: Object.fromEntries(forms),
    screen,
  })
}

/**
 * Closes all screens except home, logs in, and opens a screen of the account area. `username` is one of the lender's
 * customers in the README. Call `startAppWithShortcuts` first.
 */
export async function openAccountScreen(screen: RouteName, username: Parameters<typeof getLoginActions>[2] = 'active') {
  await returnToHome()
  await openShortcut({ actions: await getLoginActions(lender, TEST_DEVICE.uuid, username), screen: 'Zolva' })
  await openShortcut({ screen })
}
