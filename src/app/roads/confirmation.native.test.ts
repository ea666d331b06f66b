import { fill, press, readToTheEnd } from '@/platform/testing/phoneHand'
import { tapLink } from '@/platform/testing/phoneLinks'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { ONE_TIME_PASSWORD } from '../../../gateway/content/people'
import { giveIdentity, hearAgreements } from '../testing/borrower'
import { closeApp, openApp, reachPage } from '../testing/wholeApp'

afterAll(closeApp)

test('a customer confirms a loan from a branch: listens to the agreement and signs it', async () => {
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  const gateway = await openApp()
  await reachPage('HomeScreen')
  await tapLink('https://www.tallyra.example/en/loans-confirmation/10540000102')
  await reachPage('SearchOldLoanRecord')
  await giveIdentity()
  await press('Continue')
  await fill('OTP Verification', ONE_TIME_PASSWORD)

  await reachPage('LoanConfirmationDetail')
  await press(/^I have not entered into/)
  await press(/^No third party/)
  await press(/^I declare that I\/we have read .* Direct Debit Authorisation\.$/)
  await readToTheEnd()
  await press('I Read & Agree')
  await press('Play')

  await hearAgreements()
  await press(/^I have read and understood the Loan Agreement/)
  await press('I Read & Agree')
  await reachPage('LoanCompleted')

  const signatures = gateway.lender.calls.filter(({ path }) => path.endsWith('/confirmation/confirm'))
  expect(signatures.map(({ body }) => body)).toEqual([
    expect.objectContaining({ loanAccountNo: '10540000102', customerId: 'A123456-3', dob: '1990-03-15' }),
  ])
  expect(gateway.lender.applications.get('BR10540000102')).toHaveProperty('stage', 'LOAN_WAIT_FOR_DB_STAGE')
})
