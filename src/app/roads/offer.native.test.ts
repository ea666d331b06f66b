import { fill, press, pressEach, readToTheEnd, slide } from '@/platform/testing/phoneHand'
import { tapLink } from '@/platform/testing/phoneLinks'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { newApplication } from '../../../gateway/content/applications'
import { ONE_TIME_PASSWORD } from '../../../gateway/content/people'
import { giveIdentity, hearAgreements } from '../testing/borrower'
import { closeApp, openApp, reachPage } from '../testing/wholeApp'

afterAll(closeApp)

test('a customer accepts a loan offer, enters a bank account, listens to the agreement and signs it', async () => {
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  const gateway = await openApp()
  const { applications } = gateway.lender
  applications.set('SWA1', { ...newApplication('SWA1'), stage: 'LOAN_OFFER_STAGE', bankAcctFlag: true })
  await reachPage('HomeScreen')

  await tapLink('tallyra://swa/LoanOffer/LoginLoanOffer')
  await reachPage('LoginLoanOffer')
  await giveIdentity()
  await fill('Mobile No.', '60000001')
  await press('Continue')
  await fill('OTP Verification', ONE_TIME_PASSWORD)

  await reachPage('ReceiveLoanOffer')
  await slide('SLIDE TO ACCEPT')
  await reachPage('AcceptLoanOffer')
  await press('Continue')
  await press(/^Bank Name/)
  await press('912 - Pocket Bank')
  await fill('Bank Account No.', '123456789012')
  await press('Continue')
  await press('Confirm & Submit')
  await reachPage('AccountConfirmed')
  await press('Continue')

  await reachPage('LoanSummary')
  await press('Continue')
  await reachPage('LoanDeclaration')
  await pressEach('checkbox')
  await press('I Agree')
  await reachPage('DirectDebitAuthorization')
  await readToTheEnd()
  await press('I Agree')
  await press('Continue')

  await hearAgreements()
  await press('I Read & Agree')
  await reachPage('LoanCompleted')

  const signatures = gateway.lender.calls.filter(({ path }) => path.endsWith('/confirmLoanOfferConfirmation'))
  expect(signatures.map(({ body }) => body)).toEqual([
    expect.objectContaining({
      customerId: 'A123456(3)',
      referenceNumber: 'SWA1',
      loanAmount: 50_000,
      bankAccountForWidthdrawal: '912123456789012',
    }),
  ])
  expect(applications.get('SWA1')).toHaveProperty('stage', 'LOAN_WAIT_FOR_DB_STAGE')
})
