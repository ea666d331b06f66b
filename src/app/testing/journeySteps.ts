import { fill, press, scrollToEnd, selectOnWheel } from '@/platform/testing/touchInput'
import { playAudioFor } from '@/platform/testing/audio'
import { PASSWORD } from '../../../gateway/content/people'
import { waitForScreen } from './startApp'

// Steps that several user journeys have in common. They work by touch and with a screen reader.

/**
 * Logs in for the first time on this phone, as one of the lender's customers in the README. Starts at the home screen.
 * Declines a passkey, and ends where the app offers the biometric login.
 */
export async function logInForFirstTime(username: string) {
  await press('Zolva account')
  await press(/Login Now$/)
  await fill('Username', username)
  await fill('Password', PASSWORD)
  await press('LOGIN')
  await press('Not Now')
  await press(/^SKIP/)
}

/**
 * Fills in the number of the identity card and the date of birth in the open form. They are those of the test customer
 * "active". Doesn't submit the form.
 */
export async function enterIdentity() {
  await fill('HKID Card No.', 'A1234563')
  // The wheels for the date of birth open by themselves.
  await selectOnWheel('Year', '1990')
  await selectOnWheel('Month', 'March')
  await selectOnWheel('Day', '15')
  await press('Continue')
}

/**
 * Waits for the loan agreement. Reads it and the declaration after it, listens to as much of both as the app requires,
 * and agrees. Ends at the summary of the loan.
 */
export async function agreeToLoan() {
  await waitForScreen('LoanAgreement')
  await scrollToEnd()
  playAudioFor(30)
  await press('I Agree')
  await waitForScreen('BorrowerDeclaration')
  await scrollToEnd()
  playAudioFor(60)
  await press('I Agree')
  await waitForScreen('LoanConfirmationSummary')
}
