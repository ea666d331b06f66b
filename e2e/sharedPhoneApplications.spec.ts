import { PASSWORD } from '../gateway/content/people'
import { deriveReferralCode } from '../gateway/referral'
import { getFormsBefore, waitUntilApplicationStored } from './testing/applicationForms'
import {
  button,
  expect,
  heading,
  openScreen,
  pressUntilVisible,
  waitForHome,
  openScreenByNotification,
  test,
  type Page,
} from './testing/fixtures'

const successMessage = (page: Page) => page.getByText('Application received', { exact: true })
const submitButton = (page: Page) => button(page, 'Confirm and Submit')

/** Enters the identity card and mobile number that resuming an application requires. */
async function identify(page: Page, hkid: string, mobile: string) {
  await page.getByRole('textbox', { name: 'HKID Card No.' }).fill(hkid)
  await page.getByRole('textbox', { name: 'Mobile No.' }).fill(mobile)
  await button(page, 'Continue').click()
}
const typeCode = (page: Page) => page.getByRole('textbox', { name: 'OTP Verification' }).fill('123456')

test.beforeEach(async ({ page, start }) => {
  await start()
  await waitForHome(page)
})

test("lets a second applicant resume by the lender's link after the first one has applied on the phone", async ({
  page,
  request,
  resumeAt,
}) => {
  await resumeAt('Preview')
  await submitButton(page).click()
  await expect(successMessage(page)).toBeVisible()
  await openScreen(page, 'HomeScreen')
  await button(page, 'Ok, I got it').click()

  const record = {
    ...{ customerId: 'Z683365-A', mobile: '69998888', surname: 'LAU', givenname: 'SIU MING', dob: '1990-01-02' },
    ...{ loanAmountRequired: 30_000, repaymentTerms: '24', monthlyEssentialLivingExpense: 5000, hkpr: 'yes' },
  }
  await request.patch('/test/unfinished/F-LAU', { data: { record, stepName: 'Preview', ecoTrxId: 'T1' } })
  const unfinished: { formId: string; link: string }[] = await (await request.get('/test/unfinished')).json()
  await page.evaluate(link => phone.openLink(link), unfinished.find(({ formId }) => formId === 'F-LAU')!.link)
  await identify(page, 'Z683365A', '69998888')
  await typeCode(page)
  await button(page, 'PROCEED WITH APPLICATION').click()
  await expect(page.getByText('LAU, SIU MING')).toBeVisible()
  await expect(page.getByText('POON')).toHaveCount(0)
  await submitButton(page).click()
  await expect(successMessage(page)).toBeVisible()
})

test('asks for the identity again when a second link to an unfinished application opens', async ({
  page,
  request,
  lender,
}) => {
  const OTP = 'api/v2/otp/request'
  const record = { customerId: 'Z683365-A', mobile: '69998888', hkpr: 'yes' }
  await request.patch('/test/unfinished/F-LAU', { data: { record, stepName: 'Preview' } })
  const [{ link }] = await (await request.get('/test/unfinished')).json()
  await page.evaluate(link => phone.openLink(link), link)
  await lender.changeAnswer(OTP, { delay: 3000 })
  await identify(page, 'Z683365A', '69998888')
  await expect.poll(() => lender.getCalledPaths()).toContain(OTP)
  await page.evaluate(() => phone.openLink('tallyra://ResumeApplication/hash=0123456789abcdef'))
  const card = page.getByRole('textbox', { name: 'HKID Card No.' })
  await expect(card).toHaveValue('')
  const isAnswered = async () => (await lender.getCalls()).some(({ path, status }) => path.endsWith(OTP) && status)
  await expect.poll(isAnswered).toBe(true)
  await page.waitForTimeout(1000)
  await expect(card).toBeVisible()
})

test('keeps another screen in front while an application is being resumed, and lets the applicant try again', async ({
  page,
  request,
  lender,
}) => {
  const record = { customerId: 'Z683365-A', mobile: '69998888', hkpr: 'yes' }
  await request.patch('/test/unfinished/F-LAU', { data: { record, stepName: 'Expense', ecoTrxId: 'T1' } })
  const [{ link }] = await (await request.get('/test/unfinished')).json()
  await page.evaluate(link => phone.openLink(link), link)
  await identify(page, 'Z683365A', '69998888')
  await typeCode(page)
  const proceedButton = button(page, 'PROCEED WITH APPLICATION')
  await proceedButton.click()
  await expect(proceedButton).toHaveAttribute('aria-busy', 'true')
  await openScreenByNotification(page, 'ContactUs')
  await page.waitForTimeout(5000)
  await expect(heading(page, 'Contact Us')).toBeVisible()
  expect(await lender.getCalledPaths()).not.toContain('api/v2/application/updateResumeApplicationStatus')
  await button(page, 'Back').last().click()
  await proceedButton.click()
  await expect(page.getByText('How much do you spend on essential living monthly?')).toBeVisible()
})

test('restores the referral code after a restart, and sends it with the application', async ({
  page,
  start,
  resumeAt,
  lender,
}) => {
  const referralCode = deriveReferralCode('A123456-3')
  const codes = async () =>
    (await lender.getCalls())
      .filter(({ path }) => path.endsWith('applyIdv'))
      .map(({ parts: [part] = [] }) => JSON.stringify(part).includes(referralCode))
  await resumeAt('Residential', { ...getFormsBefore('Occupation'), mgmForm: { referralCode } })
  await button(page, 'Continue').click()
  await expect(heading(page, 'Occupation')).toBeVisible()
  await expect.poll(codes).toEqual([true])

  await start({ startLink: 'tallyra://swa/VerifyInfoResumeApplication' })
  await identify(page, 'V7788991', '61234567')
  await typeCode(page)
  await expect(page.getByText(referralCode)).toBeVisible()
  await button(page, 'PROCEED WITH APPLICATION').click()
  await button(page, 'Continue').click()
  await expect(heading(page, 'Occupation')).toBeVisible()
  await expect.poll(codes).toEqual([true, true])
})

test('restores the promo code after a restart, although a request fails, and sends it with the application', async ({
  page,
  start,
  resumeAt,
  lender,
}) => {
  await resumeAt('EmploymentInfo', { ...getFormsBefore('Preview'), promotions: { promoCode: 'WELCOME' } })
  const saved = page.waitForResponse(/applyIdv$/)
  await button(page, 'Continue').click()
  await expect(submitButton(page)).toBeVisible()
  await (await saved).finished()

  await lender.changeAnswer('api/application/getAvailablePromoCode', { status: 500, times: 1 })
  await start({ startLink: 'tallyra://swa/VerifyInfoResumeApplication' })
  await button(page, 'OK').click()
  await identify(page, 'V7788991', '61234567')
  await typeCode(page)
  await expect(page.getByText('WELCOME', { exact: true })).toBeVisible()
  await button(page, 'PROCEED WITH APPLICATION').click()
  await button(page, 'Continue').click()
  await submitButton(page).click()
  await expect(successMessage(page)).toBeVisible()
  const sent = (await lender.getCalls()).filter(({ path }) => path.endsWith('applyIdv')).at(-1)
  expect(sent?.parts).toMatchObject([
    { value: { loanApplicationRequest: { formStatus: 'complete', promoCode: 'WELCOME' } } },
  ])
})

test('finds a submitted application whose response was lost, and shows its reference number', async ({
  page,
  resumeAt,
  lender,
}) => {
  await resumeAt('Residential', getFormsBefore('Occupation'))
  await button(page, 'Continue').click()
  await expect(heading(page, 'Occupation')).toBeVisible()
  await expect
    .poll(async () => (await lender.getCalls()).some(({ path, status }) => path.endsWith('applyIdv') && status))
    .toBe(true)
  await resumeAt('Preview')
  await lender.changeAnswer('api/v2/application/applyIdv', { answer: 'lost', times: 1 })
  await submitButton(page).click()
  await expect(heading(page, 'Please check first')).toBeVisible()
  await button(page, 'Check now').click()
  await expect(successMessage(page)).toBeVisible()
  await expect(page.getByText(/^SWA\d+$/)).toBeVisible()
  await openScreen(page, 'HomeScreen')
  await expect(page.getByText('your application is in progress')).toBeVisible()
})

test('shows a submitted application on home after a restart, although its response was lost', async ({
  page,
  start,
  resumeAt,
  lender,
}) => {
  await resumeAt('HKIDInfo', getFormsBefore('PersonalInfo'))
  await button(page, 'Continue').click()
  await expect(heading(page, 'Personal Information')).toBeVisible()
  await resumeAt('Preview')
  await lender.changeAnswer('api/v2/application/applyIdv', { answer: 'lost', times: 1 })
  await submitButton(page).click()
  await expect(heading(page, 'Please check first')).toBeVisible()

  await start()
  await button(page, 'OK. I GOT IT').click()
  await expect(page.getByText('your application is in progress')).toBeVisible()
  await button(page, 'READ MORE').click()
  await expect(heading(page, 'Offer on the way')).toBeVisible()
})

test('prevents a logged-in customer from applying twice when the response to the first application was lost', async ({
  page,
  start,
  logIn,
  resumeAt,
  lender,
}) => {
  const contact = { mobilePhoneNo: '60000001', emailAddress: 'mei.ling@mail.hk' }
  const consents = { noRelationToThirdParty: true, thirdPartyIsNotCharged: true, isAgreeTerms: true }
  const zolvaMobileVerificationInfo = { hkid: { idNum: 'A123456', checksum: '3' }, ...contact, ...consents }
  const pressContinue = () => button(page, 'Continue').click()
  await logIn('active')
  await resumeAt('Expense', {
    ...{ mobileVerificationInfo: contact, hkidInfo: {}, personalInfo: {}, zolvaMobileVerificationInfo },
    expense: { repaymentExpenses: 500, essentialLiving: 8000 },
  })
  await pressContinue()
  await expect(submitButton(page)).toBeVisible()
  await lender.changeAnswer('api/application/apply', { answer: 'lost', times: 1 })
  await submitButton(page).click()
  await expect(heading(page, 'Please check first')).toBeVisible()

  // Home can't find out whether the application has arrived.
  await lender.changeAnswer('api/v2/application/checkResumeApplicationProgress', { status: 503 })
  await start()
  await expect(button(page, 'RESUME NOW')).toBeVisible()
  await expect.poll(() => lender.getCalledPaths()).toContain('api/v2/application/checkResumeApplicationProgress')
  await logIn('active')
  await resumeAt('ZolvaMobileVerificationInfo', { zolvaMobileVerificationInfo })
  await expect(button(page, 'Continue')).toBeVisible()
  await lender.resetChanges()
  await pressContinue()
  await expect(heading(page, 'Processing Your Application')).toBeVisible()
  await button(page, 'OK. I GOT IT').click()
  await expect(page.getByText('your application is in progress')).toBeVisible()
})

test('clears the document form when a notification opens home', async ({ page }) => {
  const reference = page.getByRole('textbox', { name: 'Reference No.' })
  await openScreen(page, 'DocumentSubmission')
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click()
  await reference.fill('SWA123')
  await page.getByTestId('form-submit').last().click()
  await page.getByRole('textbox', { name: 'English Name' }).fill('Chan Mei Ling')
  await openScreenByNotification(page, 'HomeScreen')
  await waitForHome(page)
  await openScreen(page, 'DocumentSubmission')
  await expect(reference).toHaveValue('')
  await openScreen(page, 'DocumentSubmissionContact')
  await expect(page.getByRole('textbox', { name: 'English Name' })).toHaveValue('')
})

test("resumes a customer's application after a restart, without starting a second one", async ({
  page,
  start,
  logIn,
  resumeAt,
  request,
}) => {
  const getStoredApplications = async () => (await request.get('/test/unfinished')).json()
  const contact = { mobilePhoneNo: '60000001', emailAddress: 'mei.ling@mail.hk' }
  const consents = { noRelationToThirdParty: true, thirdPartyIsNotCharged: true, isAgreeTerms: true }
  const pressContinue = () => button(page, 'Continue').click()
  await logIn('active')
  await resumeAt('Expense', {
    ...{ mobileVerificationInfo: contact, hkidInfo: {}, personalInfo: {} },
    zolvaMobileVerificationInfo: { hkid: { idNum: 'A123456', checksum: '3' }, ...contact, ...consents },
    expense: { repaymentExpenses: 500, essentialLiving: 8000 },
  })
  await pressContinue()
  await expect(submitButton(page)).toBeVisible()
  await waitUntilApplicationStored(page)

  await start()
  await button(page, 'RESUME NOW').click()
  await identify(page, 'A1234563', '60000001')
  await typeCode(page)
  await button(page, 'PROCEED WITH APPLICATION').click()
  await page.getByLabel('Username', { exact: true }).fill('active')
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD)
  await button(page, 'LOGIN').click()
  await expect(page.getByLabel('E-mail Address')).toHaveValue(contact.emailAddress)
  await pressContinue()
  await expect(page.getByRole('textbox', { name: 'How much do you need?' })).toHaveValue('50,000')
  await pressContinue()
  // The app ignores an accidental second press, which would skip the promo code. So this presses until the next step
  // opens.
  await pressUntilVisible(button(page, 'Continue').last(), page.getByRole('textbox', { name: /repay monthly/ }))
  await pressContinue()
  await expect(submitButton(page)).toBeVisible()
  expect(await getStoredApplications()).toHaveLength(1)
})
