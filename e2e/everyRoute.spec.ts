import { randomUUID } from 'node:crypto'
import { expect, test, type Page } from '@playwright/test'

/** What a message can open by name, in the order in which a customer could come by. */
const SCREENS = {
  application:
    'TutorialScreen TnC MobileVerificationInfo MarketingOptOutForm ClickAgreeScreen OTPVerification LoanRequest ' +
    'HkidSelection HkidTutorial UploadTu HKIDInfo PersonalInfo Promotions Expense Declaration ExistingCustomerUpdate ' +
    'MaritalStatus Residential Occupation EmploymentInfo Preview MGMReferral',
  changes:
    'EditMGM EditContact EditZolvaContact EditLoanRequest EditPersonalInfo EditPromo EditExpense EditDeclaration ' +
    'EditMaritalStatus EditResidential EditOccupation VerifyInfoResumeApplication SummaryInfoResumeApplication ' +
    'LoanApplThankYou SelectProductPage TermsPage TermsViewerPage SubmitSuccessfulPage CollectionPicker',
  offers:
    'LoanOffer LoanConfirmation ApprovalLoan ApprovalLoanInformation ApprovalLoanDeclaration ApprovalLoanSummary ' +
    'ApprovalLoanCompleted OtpPage GenericOtp BiometricLogin PasskeyBinding PasskeyBindingPersonalInfo ' +
    'DeviceBindingUnbind',
  menu:
    'Notification NotificationContent NotificationView PdfViewer WebView SecuritySetting MGMProgram ' +
    'MGMTermsAndConditions DocumentSubmission DocumentSubmissionContact DocumentSubmissionUpload ' +
    'DocumentSubmissionSuccessful SubmissionLandingPage SubmissionUploadPage SubmissionSuccessPage',
}

const PHONES = [
  { device: 'android-phone', language: 'en', size: { width: 360, height: 640 } },
  { device: 'ios-tablet', language: 'tc', size: { width: 820, height: 1180 } },
]

async function start(page: Page, { device, language, size }: (typeof PHONES)[number]) {
  await page.addInitScript(language => {
    localStorage.setItem('STORAGE_FIRST_TIME_LOAD_TNC', 'TRUE')
    localStorage.setItem('STORAGE_LANGUAGE', language)
  }, language)
  await page.setViewportSize(size)
  await page.goto(`/?device=${device}&phone=${JSON.stringify({ deviceId: randomUUID() })}`)
  await expect(home(page)).toBeVisible()
}
const home = (page: Page) => page.getByRole('heading', { name: 'HomeScreen' })
const tapMessage = (page: Page, ovfScreen: string) =>
  page.evaluate(ovfScreen => phone.tapMessage({ data: { ovfScreen } }), ovfScreen)

for (const [index, [area, names]] of Object.entries(SCREENS).entries()) {
  const kind = PHONES[index % PHONES.length]!
  test(`every screen opens and can be left again: ${area}, ${kind.device}`, async ({ page }) => {
    const faults: string[] = []
    page.on('pageerror', error => faults.push(error.message))
    page.on('console', message => message.type() === 'error' && faults.push(message.text()))
    await start(page, kind)
    for (const name of names.split(' ')) {
      await test.step(name, async () => {
        await tapMessage(page, name)
        await page.getByRole('button', { name: /^(Back|Close|返回|關閉)$/ }).first().click()
        await expect(home(page)).toBeVisible()
        expect(faults).toEqual([])
      })
    }
  })
}

test('what the menu opened leads back to the menu, or home', async ({ page }) => {
  await start(page, PHONES[0]!)
  const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click()
  const menu = page.getByRole('button', { name: 'Document Submission' })
  for (const name of ['ContactUs', 'AppInfoAndPolicy']) {
    await tapMessage(page, name)
    await press('Back')
    await expect(menu).toBeVisible()
    await press('Contact Us')
    await expect(menu).toBeHidden()
    await press('Close')
    await expect(home(page)).toBeVisible()
  }
})

test('a screen whose code is held up keeps its place, and comes by itself', async ({ page }) => {
  let isCutOff = true
  await page.route(/AppInfoAndPolicy/, route => (isCutOff ? route.abort() : route.continue()))
  await start(page, PHONES[0]!)
  await tapMessage(page, 'AppInfoAndPolicy')
  await expect(page.getByRole('heading', { name: 'App Info. and Policy' })).toBeVisible()
  await expect(page.getByRole('progressbar')).toBeVisible()
  isCutOff = false
  await expect(page.getByText('Privacy Policy')).toBeVisible()
})
