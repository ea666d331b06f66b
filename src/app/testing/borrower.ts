import { fill, press, readToTheEnd, turnWheel } from '@/platform/testing/phoneHand'
import { listen } from '@/platform/testing/phoneSounds'
import { PASSWORD } from '../../../gateway/content/people'
import { reachPage } from './wholeApp'

// Steps that several user journeys have in common. They work by touch and with a screen reader.

/**
 * Logs in for the first time on this phone, as one of the lender's customers in the README. Ends where the app offers
 * the biometric login.
 */
export async function logIn(username: string) {
  await press('Zolva account')
  await press(/Login Now$/)
  await fill('Username', username)
  await fill('Password', PASSWORD)
  await press('LOGIN')
  await press('Not Now')
  await press(/^SKIP/)
}

/** Fills in the identity card and the date of birth of the customer `active`, and continues. */
export async function giveIdentity() {
  await fill('HKID Card No.', 'A1234563')
  // The wheels for the date of birth open by themselves.
  await turnWheel('Year', '1990')
  await turnWheel('Month', 'March')
  await turnWheel('Day', '15')
  await press('Continue')
}

/** Reads the loan agreement and the declaration, listens to both, and agrees. Ends at the summary of the loan. */
export async function hearAgreements() {
  await reachPage('LoanAgreement')
  await readToTheEnd()
  listen(30)
  await press('I Agree')
  await reachPage('BorrowerDeclaration')
  await readToTheEnd()
  listen(60)
  await press('I Agree')
  await reachPage('LoanConfirmationSummary')
}
