import { fill, press, readToTheEnd, turnWheel } from '@/platform/testing/phoneHand'
import { listen } from '@/platform/testing/phoneSounds'
import { PASSWORD } from '../../../gateway/content/people'
import { reachPage } from './wholeApp'

// What borrowers do by hand, wherever they come from.

/** For the first time on this phone. What follows is the offer to log in by finger. */
export async function logIn(username: string) {
  await press('Zolva account')
  await press(/Login Now$/)
  await fill('Username', username)
  await fill('Password', PASSWORD)
  await press('LOGIN')
  await press('Not Now')
  await press(/^SKIP/)
}

export async function giveIdentity() {
  await fill('HKID Card No.', 'A1234563')
  // The wheels open by themselves.
  await turnWheel('Year', '1990')
  await turnWheel('Month', 'March')
  await turnWheel('Day', '15')
  await press('Continue')
}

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
