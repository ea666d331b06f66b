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

const HOURS = 2 * 3_600_000
const OFFER = 'https://www.tallyra.example/en/loan-offer/SWA1/nonce-SWA1'

let lender: Awaited<ReturnType<typeof openApp>>['lender']

test('whoever comes back by a short link after their login has ended gets to the offer', async () => {
  const service = jest.spyOn(Airbridge, 'setOnDeeplinkReceived')
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  lender = (await openApp()).lender
  lender.applications.set('SWA1', { ...newApplication('SWA1'), stage: 'LOAN_OFFER_STAGE' })
  // A released app has none, and leaves short links to the service's kit.
  settings.airBridgeAppApiToken = ''
  await logIn('active')
  await press('Not now')
  await press('Fund Transfer')
  await reachPage('FundTransfer')

  await leaveApp()
  jest.setSystemTime(Date.now() + HOURS)
  lender.skip(HOURS)
  await tapLink('https://go.tallyra.example/offer')
  await pass(1000)
  service.mock.lastCall![0](OFFER)
  await reachPage('LoginLoanOffer')
  await pass(12_000)
  await reachPage('LoginLoanOffer')
})

test('whoever comes back by a link reads that somebody has logged in on another phone, and then gets to the offer', async () => {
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
