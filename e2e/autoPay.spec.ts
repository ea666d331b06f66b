import { setSelectedAccount } from '../src/account/zolvaSlice'
import { changeLanguage } from '../src/core/language/languageSlice'
import { button, chooseFile, expect, heading, pressUntilVisible, test, type Page } from './testing/fixtures'

const PATH = 'api/account/applyAutopay'
const submitButton = (page: Page) => page.getByTestId('form-submit').last()
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name })

test('sets up autopay from a bank account for the loan that was selected', async ({ page, start, logIn, lender }) => {
  await start()
  await logIn('twoloans')
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  await page.evaluate(
    action => phone.takeShortcut({ actions: [action], screen: 'ZolvaAutoPayService' }),
    setSelectedAccount('10080000017'),
  )
  await field(page, 'English Name').fill('CHEUNG SIU MING')
  await field(page, /HKID Card No/).pressSequentially('A1234563')
  await button(page, 'Bank Name').click()
  await page.getByText('Other', { exact: true }).click()
  await field(page, 'Other Bank Name').fill('Willow Savings')
  const switchLanguage = (language: 'en' | 'tc') =>
    page.evaluate(
      action => phone.takeShortcut({ actions: [action], screen: 'ZolvaAutoPayService' }),
      changeLanguage(language),
    )
  // Changing the language must keep the choice "Other", so that the bank code can still be typed.
  await switchLanguage('tc')
  await field(page, '銀行代碼').fill('778')
  await switchLanguage('en')
  await field(page, 'Bank Code').fill('777')
  await field(page, 'Bank Account No. (Non-Joint Account)').fill('12345678')
  await submitButton(page).click()
  await expect(page.getByText('Bank Account No. should be at least in 9 digits')).toBeVisible()
  await field(page, 'Bank Account No. (Non-Joint Account)').fill('123456789')
  await page.getByRole('checkbox').click()
  await pressUntilVisible(submitButton(page), button(page, 'Confirm & Submit'))
  await button(page, 'Confirm & Submit').click()

  // The upload screen opens the choice of a file source by itself.
  await button(page, 'Cancel').click()
  // A message may open another loan meanwhile. The request must still be sent for the loan that was confirmed.
  await page.evaluate(
    action => phone.takeShortcut({ actions: [action], screen: 'ZolvaUploadBankProof' }),
    setSelectedAccount('10080000007'),
  )
  await submitButton(page).click()
  await button(page, 'UPLOAD DOCUMENT').click()
  await chooseFile(page)
  await expect(page.getByText('1 Uploaded')).toBeVisible()
  await expect(page.getByText('Willow Savings')).toBeVisible()
  await submitButton(page).click()
  await expect(page.getByText('777-123***789')).toBeVisible()
  await expect(page.getByText('10080000017', { exact: true })).toBeVisible()
  const sent = (await lender.getCalls()).filter(({ path }) => path.endsWith(PATH)).at(-1)
  expect(sent?.parts).toMatchObject([
    { name: 'doc', fileName: 'bankatmcardproof_1.pdf' },
    { name: 'request', value: { loanAccountNo: '10080000017', customerId: 'A123456-3', otherBank: 'Willow Savings' } },
    { name: 'agreemenRequest' },
  ])
})
