/*
 * Follows a customer from a link to a signed loan offer, including the choice of a bank account
 * for the payout. The offer is placed directly in the lender's records, which the test reads again
 * at the end to see that signing moved it to the next stage. Login, acceptance, bank account,
 * declarations and agreement come in this order.
 */
import { fill, press, pressAllWithRole, scrollToEnd, slideToEnd } from '@/platform/testing/touchInput'
import { openLinkFromOtherApp } from '@/platform/testing/deepLinks'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { newApplication } from '../../../gateway/content/applications'
import { ONE_TIME_PASSWORD } from '../../../gateway/content/people'
import { enterIdentity, agreeToLoan } from '../testing/journeySteps'
import { stopApp, startApp, waitForScreen } from '../testing/startApp'

afterAll(stopApp)

test('a customer accepts a loan offer, enters a bank account, listens to the agreement and signs it', async () => {
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  const gateway = await startApp()
  const { applications } = gateway.lender
  // The offer must exist before the link is opened and the customer logs in. The spread comes
  // first, so that the stage and the flag replace the values of the new application.
  applications.set('SWA1', { ...newApplication('SWA1'), stage: 'LOAN_OFFER_STAGE', bankAcctFlag: true })
  await waitForScreen('HomeScreen')

  await openLinkFromOtherApp('tallyra://swa/LoanOffer/LoginLoanOffer')
  await waitForScreen('LoginLoanOffer')
  await enterIdentity()
  await fill('Mobile No.', '60000001')
  await press('Continue')
  await fill('OTP Verification', ONE_TIME_PASSWORD)

  await waitForScreen('ReceiveLoanOffer')
  await slideToEnd('SLIDE TO ACCEPT')
  await waitForScreen('AcceptLoanOffer')
  await press('Continue')
  await press(/^Bank Name/)
  await press('912 - Pocket Bank')
  await fill('Bank Account No.', '123456789012')
  await press('Continue')
  await press('Confirm & Submit')
  await waitForScreen('AccountConfirmed')
  await press('Continue')

  await waitForScreen('LoanSummary')
  await press('Continue')
  await waitForScreen('LoanDeclaration')
  await pressAllWithRole('checkbox')
  await press('I Agree')
  await waitForScreen('DirectDebitAuthorization')
  await scrollToEnd()
  await press('I Agree')
  await press('Continue')

  await agreeToLoan()
  await press('I Read & Agree')
  await waitForScreen('LoanCompleted')

  const signatures = gateway.lender.calls.filter(({ path }) => path.endsWith('/confirmLoanOfferConfirmation'))
  // The account number is sent with the bank's code in front: 912 and 123456789012 become
  // 912123456789012. The customer number has its check character in brackets here, not after a
  // dash as in the branch confirmation.
  expect(signatures.map(({ body }) => body)).toEqual([
    expect.objectContaining({
      customerId: 'A123456(3)',
      referenceNumber: 'SWA1',
      loanAmount: 50_000,
      bankAccountForWidthdrawal: '912123456789012',
    }),
  ])
  // This is the lender's own map and not a copy, so it shows the stage after signing.
  expect(applications.get('SWA1')).toHaveProperty('stage', 'LOAN_WAIT_FOR_DB_STAGE')
})
