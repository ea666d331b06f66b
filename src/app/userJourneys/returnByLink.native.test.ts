/*
 * Checks that a link still leads to the loan offer when the customer's session has ended while the
 * app was in the background. In the first test the session expires with time, in the second the
 * lender drops it. Both tests share one app and one lender, and the second starts from the screen
 * on which the first ends, so they must run together and in this order.
 */
import { Airbridge } from 'airbridge-react-native-sdk'
import { fill, press } from '@/platform/testing/touchInput'
import { leaveApp } from '@/platform/testing/appState'
import { openLinkFromOtherApp } from '@/platform/testing/deepLinks'
import { advanceTime } from '@/platform/testing/timeAndAnimations'
import { STORAGES } from '@/core/tables/storageKeys'
import { settings } from '@/platform/settings'
import { storage } from '@/platform/storage'
import { newApplication } from '../../../gateway/content/applications'
import { PASSWORD } from '../../../gateway/content/people'
import { logInForFirstTime } from '../testing/journeySteps'
import { stopApp, startApp, waitForScreen } from '../testing/startApp'

afterAll(stopApp)

const TWO_HOURS = 2 * 3_600_000
const OFFER = 'https://www.tallyra.example/en/loan-offer/SWA1/nonce-SWA1'

let lender: Awaited<ReturnType<typeof startApp>>['lender']

test('a short link opens the loan offer after the session has expired in the background', async () => {
  // The spy must be there before the app starts, or the callback that the app registers would not
  // be recorded.
  const attributionLinks = jest.spyOn(Airbridge, 'setOnDeeplinkReceived')
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  lender = (await startApp()).lender
  lender.applications.set('SWA1', { ...newApplication('SWA1'), stage: 'LOAN_OFFER_STAGE' })
  // Without a token, the app leaves short links to the attribution service's SDK, as the released app does.
  settings.airBridgeAppApiToken = ''
  await logInForFirstTime('active')
  await press('Not now')
  await press('Fund Transfer')
  await waitForScreen('FundTransfer')

  await leaveApp()
  // The app and the lender have separate clocks, so both move by two hours. Setting the system
  // time changes the date without running any timers.
  jest.setSystemTime(Date.now() + TWO_HOURS)
  lender.advanceClock(TWO_HOURS)
  await openLinkFromOtherApp('https://go.tallyra.example/offer')
  await advanceTime(1000)
  // The SDK delivers the full link a second after the short one was opened.
  attributionLinks.mock.lastCall![0](OFFER)
  await waitForScreen('LoginLoanOffer')
  // The offer must still be open 12 seconds later, so nothing that runs late may replace it.
  await advanceTime(12_000)
  await waitForScreen('LoginLoanOffer')
})

test('a link opens the loan offer after the alert that the customer has logged in on another phone', async () => {
  await press('Close')
  await press('Yes, I want to quit')
  await press(/^Login Now/)
  await fill('Password', PASSWORD)
  await press('LOGIN')
  await waitForScreen('ZolvaHome')

  await leaveApp()
  jest.setSystemTime(Date.now() + 60_000)
  lender.sessions.clear()
  const linkAnswer = { path: '/ovfmobilegateway/api/loanOffer/*', held: true }
  // The list holds this same object, so changing held below releases the answer.
  lender.switches.push(linkAnswer)
  await openLinkFromOtherApp(OFFER)
  await waitForScreen('AlertPopUp')
  // The answer is held until the alert is open, which fixes the order of the two: first the alert,
  // then the offer.
  linkAnswer.held = false
  await press('OK, I GOT IT')
  await waitForScreen('LoginLoanOffer')
})
