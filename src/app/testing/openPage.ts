import { MOMENT } from '@/platform/testing/phoneHand'
import { pass } from '@/platform/testing/phoneMotion'
import { waitUntil } from '@/platform/testing/phoneViews'
import { navigationRef } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { phone, type Shortcut } from '@/platform/pretendedPhone'
import { formsBefore } from '../../../e2e/testing/application'
import { proveNumber, signIn } from '../../../e2e/testing/shortcuts'
import { DEVICE } from '../../../gateway/testing'
import { openShortcuts } from '../start/shortcuts.web'
import { openApp, reachPage } from './wholeApp'

// Opens screens directly that take many steps to reach, with the data that these steps would have left.

type Lender = Parameters<typeof signIn>[0]
let lender: Lender

/**
 * Starts the app with a local gateway of its own, and returns the gateway. Call it before `openApplicationStep` and
 * `openAccountScreen`. It takes the options of `startApp`.
 */
export async function openWithShortcuts(options?: Parameters<typeof openApp>[0]) {
  const gateway = await openApp(options)
  lender = {
    async ask(path, body) {
      const headers = { 'Accept-Language': 'en-US', Authorization: 'Bearer ' }
      return (await gateway.send('POST', `/ovfmobilegateway/${path}`, body, headers)).json()
    },
  }
  await reachPage('HomeScreen')
  openShortcuts()
  return gateway
}

async function openShortcut(shortcut: Shortcut) {
  let isOpen = false
  void phone.takeShortcut(shortcut).then(() => (isOpen = true))
  await waitUntil(() => isOpen)
  await pass(MOMENT)
}

/** Open screens beneath the one under test would cost time. */
async function closeAllScreens() {
  navigationRef.resetRoot({ routes: [{ name: 'swa' }] })
  await pass(MOMENT)
}

/** Opens a step of the application. All forms before it are filled in, and the mobile number is verified. */
export async function openStep(screen: RouteName) {
  await closeAllScreens()
  const forms = Object.entries(formsBefore(screen)).map(([name, values]) => [name, { values }])
  await openShortcut({
    actions: await proveNumber(lender, { mobilePhoneNo: '61234567' }),
    forms: Object.fromEntries(forms),
    screen,
  })
}

/** Logs in and opens a screen of the account area. `username` is one of the lender's customers in the README. */
export async function openInAccount(screen: RouteName, username: Parameters<typeof signIn>[2] = 'active') {
  await closeAllScreens()
  await openShortcut({ actions: await signIn(lender, DEVICE.uuid, username), screen: 'Zolva' })
  await openShortcut({ screen })
}
