import { ROUTES } from '../src/core/tables/routes'
import {
  button,
  expect,
  heading,
  getHomeButton,
  openScreen,
  waitForHome,
  openScreenByNotification,
  test,
} from './testing/fixtures'

/**
 * Screens that open without a login and without route parameters, roughly in the order in which a customer sees them.
 * The promo code step is missing, because it has no Back button and only leads to the next step.
 */
const SCREENS = {
  application:
    'TutorialScreen TnC MobileVerificationInfo MarketingOptOutForm ClickAgreeScreen LoanRequest ' +
    'HkidSelection HkidTutorial UploadTu HKIDInfo PersonalInfo Expense Declaration ExistingCustomerUpdate ' +
    'MaritalStatus Residential Occupation EmploymentInfo Preview MGMReferral',
  changes:
    'EditMGM EditContact EditZolvaContact EditLoanRequest EditPersonalInfo EditPromo EditExpense EditDeclaration ' +
    'EditMaritalStatus EditResidential EditOccupation VerifyInfoResumeApplication SummaryInfoResumeApplication ' +
    'LoanApplThankYou SelectProductPage TermsPage TermsViewerPage SubmitSuccessfulPage CollectionPicker',
  offers:
    'LoanOffer LoanConfirmation ApprovalLoan ApprovalLoanInformation ApprovalLoanDeclaration ApprovalLoanSummary ' +
    'ApprovalLoanCompleted OtpPage BiometricLogin PasskeyBinding PasskeyBindingPersonalInfo ' +
    'DeviceBindingUnbind',
  menu:
    'Notification NotificationContent NotificationView PdfViewer WebView SecuritySetting MGMProgram ' +
    'MGMTermsAndConditions DocumentSubmission DocumentSubmissionContact DocumentSubmissionUpload ' +
    'DocumentSubmissionSuccessful SubmissionLandingPage SubmissionUploadPage SubmissionSuccessPage',
}

/** The buttons that close a screen. The biometric login can only be closed by declining it. */
const CLOSE_BUTTONS =
  /^(Back|Close|Not now|Return to Home Page|Back to Home|Skip it for now, back to home|返回|關閉|返回主頁|我不需要申請，返回主頁)$/i
/** The buttons that confirm that the user wants to quit a flow. */
const QUIT_BUTTONS = /^(Yes, I want to quit|是的，我想離開|Quit device binding|Skip and remind me in 30 days)$/i

const PHONES = [
  { device: 'android-phone', language: 'en', size: { width: 360, height: 640 } },
  { device: 'ios-tablet', language: 'tc', size: { width: 820, height: 1180 } },
] as const

for (const [index, [area, names]] of Object.entries(SCREENS).entries()) {
  const { size, ...kind } = PHONES[index % PHONES.length]!
  test(`opens and closes every screen: ${area}, ${kind.device}`, async ({ page, start }) => {
    await page.setViewportSize(size)
    await start(kind)
    await waitForHome(page)
    for (const name of names.split(' ')) {
      await test.step(name, async () => {
        await openScreen(page, ROUTES[name as keyof typeof ROUTES])
        const quitButton = page.getByRole('button', { name: QUIT_BUTTONS })
        // Some screens open with a sheet that must be closed first. The loading overlay may intercept the first press.
        await expect(async () => {
          if (!(await getHomeButton(page).or(quitButton).isVisible()))
            await page.getByRole('button', { name: CLOSE_BUTTONS }).last().click({ timeout: 5000 })
          await expect(getHomeButton(page).or(quitButton)).toBeVisible({ timeout: 3000 })
        }).toPass()
        if (await quitButton.isVisible()) await quitButton.click()
        await expect(getHomeButton(page)).toBeVisible()
      })
    }
  })
}

test('returns from menu screens to the menu with Back, and to home with Close', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  const press = (name: string) => button(page, name).first().click()
  const menu = page.getByRole('button', { name: 'Document Submission' })
  for (const name of ['ContactUs', 'AppInfoAndPolicy']) {
    await openScreenByNotification(page, name)
    await press('Back')
    await expect(menu).toBeVisible()
    await press('Contact Us')
    await expect(menu).toBeHidden()
    await press('Close')
    await expect(getHomeButton(page)).toBeVisible()
  }
})

test('shows the title of a screen whose code loads late, then its content', async ({ page, start }) => {
  let isBlocked = true
  await page.route(/AppInfoAndPolicy/, route => (isBlocked ? route.abort() : route.continue()))
  await start()
  await waitForHome(page)
  await openScreenByNotification(page, 'AppInfoAndPolicy')
  await expect(heading(page, 'App Info. and Policy')).toBeVisible()
  await expect(page.getByRole('progressbar')).toBeVisible()
  isBlocked = false
  await expect(page.getByText('Privacy Policy')).toBeVisible()
})
