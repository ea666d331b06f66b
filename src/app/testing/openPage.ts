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

// The app, opened at a page that takes a while to walk to. Each page has behind it what leads there.

type Lender = Parameters<typeof signIn>[0]
let lender: Lender

/** With a lender of its own, whom it gives. */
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

/** A step of the application, with all that was answered before it. */
export async function openStep(screen: RouteName) {
  await beginAtHome()
  const forms = Object.entries(formsBefore(screen)).map(([name, values]) => [name, { values }])
  await take({
    actions: await proveNumber(lender, { mobilePhoneNo: '61234567' }),
    forms: Object.fromEntries(forms),
    screen,
  })
}

/** A page of the account, for a customer of the README's list. */
export async function openInAccount(screen: RouteName, username: Parameters<typeof signIn>[2] = 'active') {
  await beginAtHome()
  await take({ actions: await signIn(lender, DEVICE.uuid, username), screen: 'Zolva' })
  await take({ screen })
}
