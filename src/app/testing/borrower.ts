import { fill, press, readToTheEnd, turnWheel } from '@/platform/testing/phoneHand'
import { listen } from '@/platform/testing/phoneSounds'
import { reachPage } from './wholeApp'

// What whoever signs a loan does by hand, wherever that comes from.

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
