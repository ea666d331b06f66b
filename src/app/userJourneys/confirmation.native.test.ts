/*
 * Follows a customer from a link in another app to a signed branch loan, checking both the request
 * sent and the stage the lender ends up with. The link carries the loan number, and the identity
 * and one-time password come before the loan's details. The declarations must be accepted before
 * the agreement is played and signed.
 */
import { fill, press, scrollToEnd } from '@/platform/testing/touchInput'
import { openLinkFromOtherApp } from '@/platform/testing/deepLinks'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { ONE_TIME_PASSWORD } from '../../../gateway/content/people'
import { enterIdentity, agreeToLoan } from '../testing/journeySteps'
import { stopApp, startApp, waitForScreen } from '../testing/startApp'

afterAll(stopApp)

test('a customer confirms a loan from a branch: listens to the agreement and signs it', async () => {
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  const gateway = await startApp()
  // The link is opened once the home screen is there, so it reaches an app that is already
  // running.
  await waitForScreen('HomeScreen')
  await openLinkFromOtherApp('https://www.tallyra.example/en/loans-confirmation/10540000102')
  await waitForScreen('SearchOldLoanRecord')
  await enterIdentity()
  await press('Continue')
  await fill('OTP Verification', ONE_TIME_PASSWORD)

  await waitForScreen('LoanConfirmationDetail')
  await press(/^I have not entered into/)
  await press(/^No third party/)
  await press(/^I declare that I\/we have read .* Direct Debit Authorisation\.$/)
  await scrollToEnd()
  await press('I Read & Agree')
  await press('Play')

  await agreeToLoan()
  await press('I Read & Agree')
  await press('OK')
  await press(/^I have read and understood the Loan Agreement/)
  await press('I Read & Agree')
  await waitForScreen('LoanCompleted')

  // The loan number from the link must come back in a single signing request.
  const signatures = gateway.lender.calls.filter(({ path }) => path.endsWith('/confirmation/confirm'))
  expect(signatures.map(({ body }) => body)).toEqual([
    expect.objectContaining({ loanAccountNo: '10540000102', customerId: 'A123456-3', dob: '1990-03-15' }),
  ])
  // The lender keeps this loan under its number with BR in front.
  expect(gateway.lender.applications.get('BR10540000102')).toHaveProperty('stage', 'LOAN_WAIT_FOR_DB_STAGE')
})
