import { Airbridge } from 'airbridge-react-native-sdk'
import { fill, press } from '@/platform/testing/phoneHand'
import { leaveApp } from '@/platform/testing/phoneInFront'
import { tapLink } from '@/platform/testing/phoneLinks'
import { pass } from '@/platform/testing/phoneMotion'
import { STORAGES } from '@/core/tables/storageKeys'
import { settings } from '@/platform/settings'
import { storage } from '@/platform/storage'
import { newApplication } from '../../../gateway/content/applications'
import { PASSWORD } from '../../../gateway/content/people'
import { logIn } from '../testing/borrower'
import { closeApp, openApp, reachPage } from '../testing/wholeApp'

afterAll(closeApp)

const TWO_HOURS = 2 * 3_600_000
const OFFER = 'https://www.tallyra.example/en/loan-offer/SWA1/nonce-SWA1'

let lender: Awaited<ReturnType<typeof openApp>>['lender']

test('a short link opens the loan offer after the session has expired in the background', async () => {
  const attributionLinks = jest.spyOn(Airbridge, 'setOnDeeplinkReceived')
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  lender = (await openApp()).lender
  lender.applications.set('SWA1', { ...newApplication('SWA1'), stage: 'LOAN_OFFER_STAGE' })
  // Without a token, the app leaves short links to the attribution service's SDK, as the released app does.
  settings.airBridgeAppApiToken = ''
  await logIn('active')
  await press('Not now')
  await press('Fund Transfer')
  await reachPage('FundTransfer')

  await leaveApp()
  jest.setSystemTime(Date.now() + TWO_HOURS)
  lender.skip(TWO_HOURS)
  await tapLink('https://go.tallyra.example/offer')
  await pass(1000)
  attributionLinks.mock.lastCall![0](OFFER)
  await reachPage('LoginLoanOffer')
  await pass(12_000)
  await reachPage('LoginLoanOffer')
})

test('a link opens the loan offer after the alert that the customer has logged in on another phone', async () => {
  await press('Close')
  await press('Yes, I want to quit')
  await press(/^Login Now/)
  await fill('Password', PASSWORD)
  await press('LOGIN')
  await reachPage('ZolvaHome')

  await leaveApp()
  jest.setSystemTime(Date.now() + 60_000)
  lender.sessions.clear()
  const linkAnswer = { path: '/ovfmobilegateway/api/loanOffer/*', held: true }
  lender.switches.push(linkAnswer)
  await tapLink(OFFER)
  await reachPage('AlertPopUp')
  linkAnswer.held = false
  await press('OK, I GOT IT')
  await reachPage('LoginLoanOffer')
})
