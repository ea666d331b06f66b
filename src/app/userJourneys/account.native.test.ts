/*
 * Drives the running app through one long customer journey by pressing labels and filling fields,
 * then checks what reached the lender and the phone. The app is started once and kept in a shared
 * variable, from which the request bodies are read. The steps build on each other: the fingerprint
 * login at the end needs the Enable step near the start, and the repayment code belongs to the
 * account used for the transfer. The screen reader test imports this module with other input
 * helpers, so a change here also changes that journey.
 */
import {
  fill,
  getTouchableLabels,
  press,
  pressAllWithRole,
  scrollToEnd,
  findTextsWithoutWidth,
} from '@/platform/testing/touchInput'
import { advanceTime } from '@/platform/testing/timeAndAnimations'
import { getSurfaceText, waitUntil } from '@/platform/testing/renderer'
import { closeKeyboard } from '@/platform/testing/textFields'
import { STORAGES } from '@/core/tables/storageKeys'
import { phone } from '@/platform/simulatedPhone'
import { storage } from '@/platform/storage'
import { logInForFirstTime } from '../testing/journeySteps'
import { stopApp, startApp, waitForScreen } from '../testing/startApp'

let gateway: Awaited<ReturnType<typeof startApp>>
/**
 * Compares only the end of the path and keeps the order of the calls, so at(-1) gives the latest
 * body.
 */
const getRequestBodies = (path: string) =>
  gateway.lender.calls.filter(call => call.path.endsWith(path)).map(({ body }) => body as object)

beforeAll(async () => {
  // The labels pressed below are English, so the language is stored before the app starts.
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  gateway = await startApp()
})
afterAll(stopApp)

const acceptFingerprint = () => phone.answer('owner', 'accepted')

async function finishTutorial() {
  // Time advances in steps of 100 ms until the button is there, so the test doesn't depend on an
  // exact delay.
  while (!getTouchableLabels().includes('Next')) await advanceTime(100)
  expect(getSurfaceText(1)).not.toContain('successfully')
  await press('Next')
  await press('Ok, I got it')
  await press('Ok, I got it')
}

async function logOut() {
  await press('Menu')
  await press('Logout')
  await press('Yes, I want to Logout')
  await waitForScreen('ZolvaLanding')
}

test('a customer logs in, transfers cash, saves a repayment QR code, reads a statement and logs in by fingerprint', async () => {
  await logInForFirstTime('twoloans')
  await pressAllWithRole('checkbox')
  acceptFingerprint()
  await press('Enable')
  await finishTutorial()

  expect(findTextsWithoutWidth()).toEqual([])
  await press('Account No. 10080000007')
  await press('10080000017')
  await press('Fund Transfer')
  await fill(/^How much/, '500')
  await press('Continue')
  await press('Transfer Now')
  await press('BACK TO HOME')
  // Comparing the whole list also proves that the transfer was sent just once.
  expect(getRequestBodies('fundTransfer')).toEqual([
    expect.objectContaining({ accountNumber: '10080000017', drawAmount: 500 }),
  ])

  await press('Repayment Code')
  await press('OK, I GOT IT')
  await fill('Payment Amount', '300')
  // The button is only there while the keyboard is closed.
  await closeKeyboard()
  await press('Save')
  await waitUntil(() => phone.savedFiles.length > 0)
  expect(phone.savedFiles).toEqual([expect.stringMatching(/^repaymentQRCode_.*\.png$/)])
  expect(getRequestBodies('genFpsQrcodeStr').at(-1)).toMatchObject({ loanAcctNo: '10080000017', payAmt: 300 })
  await press('Back')

  await press('Transaction Records')
  await press('Ok, I got it')
  await scrollToEnd()
  await press('e-Statement')
  await press(/20\d\d\/\d\d\/20$/)
  await press('Back')
  await press('Close')

  await logOut()
  // The answer has to be given before the press that leads to the fingerprint question.
  acceptFingerprint()
  await press(/^Biometric Login/)
  await waitForScreen('ZolvaHome')
  await logOut()
})
