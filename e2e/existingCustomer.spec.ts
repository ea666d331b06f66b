import { setVerifyCustomerTypeSuccess } from '../src/application/customer/customerSlice'
import { getIAMSmartFormInfoSuccess, updateIAMSmartFlowStatus } from '../src/application/iamSmart/iAMSmartSlice'
import { getFormsBefore } from './testing/applicationForms'
import {
  button,
  expect,
  heading,
  openScreen,
  pressUntilVisible,
  waitForHome,
  tapRepeatedly,
  test,
  type Page,
} from './testing/fixtures'

const continueButton = (page: Page) => button(page, 'Continue')
const updatedBox = (page: Page, part: string) => page.getByRole('checkbox', { name: part })

const { mobileVerificationInfo, hkidInfo } = getFormsBefore('Preview')
/** The forms of a customer whom the simulated lender already knows. */
const knownCustomer = {
  mobileVerificationInfo: { ...mobileVerificationInfo, mobilePhoneNo: '60000001' },
  hkidInfo: {
    ...hkidInfo,
    englishSurname: 'CHAN',
    englishGivenName: 'MEI LING',
    hkid: { idNum: 'A123456', checksum: '3' },
    dob: '1990/03/15',
  },
}

test('asks an existing customer only for what has changed since the last loan', async ({
  page,
  start,
  resumeAt,
  lender,
}) => {
  await start()
  await waitForHome(page)
  await resumeAt('HKIDInfo', knownCustomer)
  await continueButton(page).click()
  await expect(heading(page, 'Promotions')).toBeVisible()
  // The app ignores an accidental second press, which would skip the promo code. So this presses until the next step
  // opens.
  const instalment = page.getByLabel(/instalment/i)
  await pressUntilVisible(continueButton(page), instalment)
  await instalment.fill('500')
  await page.getByLabel(/living/i).fill('8000')
  await continueButton(page).click()

  const edit = (part: string) => button(page, `Edit ${part}`).click()
  await test.step("discards changes that weren't saved", async () => {
    await edit('Update Information')
    await edit('Marital Status')
    await expect(continueButton(page)).toBeDisabled()
    await page.getByRole('radio', { name: 'Married' }).click()
    await continueButton(page).click()
    await expect(updatedBox(page, 'Marital Status')).toBeChecked()
    await button(page, 'Back').click()
    await expect(heading(page, 'Preview')).toBeVisible()
    await edit('Update Information')
    await expect(page.getByText("Skip it if you don't need to update")).toBeVisible()
    await expect(updatedBox(page, 'Marital Status')).toHaveCount(0)
  })
  await edit('Marital Status')
  await page.getByRole('radio', { name: 'Divorced' }).click()
  await continueButton(page).click()
  await edit('Occupation/Company Details')
  await page.getByRole('radio', { name: 'Retired' }).click()
  await page.getByLabel('Monthly Income').fill('9000')
  await continueButton(page).click()
  await expect(updatedBox(page, 'Occupation/Company Details')).toBeChecked()
  await button(page, 'Save').click()
  for (const change of ['Divorced', 'Retired']) await expect(page.getByText(change, { exact: true })).toBeVisible()

  await button(page, 'Confirm and Submit').click()
  await expect(page.getByText('Application received', { exact: true })).toBeVisible()
  const saveRequests = (await lender.getCalls()).filter(({ path }) => path.endsWith('applyIdv'))
  const steps = ['HKIDInfo', 'Promotions', 'Expense', 'Preview']
  expect(saveRequests.map(({ parts }) => parts)).toMatchObject(steps.map(stepName => [{ value: { stepName } }]))
  const no = 'no'
  const record = {
    customerType: 'exist',
    loanType: 'ploan',
    isLogin: no,
    loanAmountRequired: 50_000,
    repaymentTerms: '12',
    surname: 'CHAN',
    givenname: 'MEI LING',
    chineseSurname: '潘',
    chineseGivenname: '欣欣',
    customerId: 'A123456-3',
    dob: '1990-03-15',
    maritalStatus: 'Divorced',
    mobile: '60000001',
    email: 'newcomer@tallyra.example',
    employmentStatus: 'Retirement',
    income: 9000,
    totalMonthlyLoanRepaymentAmount: 500,
    monthlyEssentialLivingExpense: 8000,
    formId: expect.any(String),
    currentStep: 1,
    previousStep: 0,
    formStatus: 'complete',
    privacyDeclaration: no,
    noSignDeclaration: no,
    noChargeDeclaration: no,
    agreeAll: no,
    mailPromotion: no,
    emailPromotion: no,
    smsPromotion: no,
    phonePromotion: no,
    gender: 'F',
    hkpr: 'yes',
    mgmCrn: null,
    deviceModel: 'iPhone 16',
    deviceId: expect.any(String),
    deviceBrand: 'Apple',
    osVersion: '18.1',
    submitTime: expect.any(String),
  }
  const request = expect.objectContaining({ loanApplicationRequest: record })
  expect(saveRequests.at(-1)?.parts).toEqual([expect.objectContaining({ value: request })])
})

test('returns to the preview when a customer has updated a resumed application', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  const known = setVerifyCustomerTypeSuccess('exist')
  await page.evaluate(action => phone.takeShortcut({ actions: [action], screen: 'Preview' }), known)
  await button(page, 'Edit Update Information').click()
  await button(page, 'Save').click()
  await expect(button(page, 'Confirm and Submit')).toBeVisible()
  await expect(button(page, 'Back')).toHaveCount(0)
})

test('selects the marital status from iAM Smart until the customer changes it', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  const open = (maritalStatus: string) => {
    const iamSmartData = [updateIAMSmartFlowStatus(true), getIAMSmartFormInfoSuccess({ maritalStatus })]
    return page.evaluate(actions => phone.takeShortcut({ actions, screen: 'ExistingCustomerUpdate' }), iamSmartData)
  }
  const status = (name: string) => page.getByRole('radio', { name })
  /** Opens the marital status. The edit button ignores a second press for one second, so this retries. */
  const edit = () =>
    expect(async () => {
      const pencil = button(page, 'Edit Marital Status')
      if (await pencil.isVisible()) await pencil.click()
      await expect(status('Married')).toBeVisible({ timeout: 1000 })
    }).toPass()
  await open('a code that nobody knows')
  await edit()
  await expect(continueButton(page)).toBeDisabled()
  await button(page, 'Back').click()

  await open('M')
  await edit()
  await expect(status('Married')).toBeChecked()
  await status('Divorced').click()
  await continueButton(page).click()
  await edit()
  await expect(status('Divorced')).toBeChecked()
})

test("asks a logged-in customer only for what the lender doesn't know", async ({ page, start, logIn, lender }) => {
  await start()
  await waitForHome(page)
  await logIn('active')
  await openScreen(page, 'HomeScreen')
  await button(page, 'APPLY NOW').click()
  await page.getByLabel('HKID Card No.').first().fill('A123456')
  await page.keyboard.type('3')
  await page.getByRole('textbox', { name: 'Mobile No.' }).fill('60000001')
  await page.getByLabel('E-mail Address').fill('mei.ling@mail.hk')
  for (const box of await page.getByRole('checkbox').all()) await box.click()
  await continueButton(page).click()
  await page.getByRole('textbox', { name: 'How much do you need?' }).fill('50000')
  await continueButton(page).click()
  await page.getByLabel('Promo Code', { exact: true }).fill('WELCOME')
  await continueButton(page).click()
  await page.getByLabel(/instalment/i).fill('500')
  await page.getByLabel(/living/i).fill('8000')
  await continueButton(page).click()

  await expect(heading(page, 'Preview')).toBeVisible()
  await test.step('sends the application again after a failure, once', async () => {
    await lender.changeAnswer('api/application/apply', { status: 500, times: 1 })
    await button(page, 'Confirm and Submit').click()
    await button(page, 'Check now').click()
    await button(page, 'OK').click()
    await tapRepeatedly(page, button(page, 'Confirm and Submit'), { times: 2, gap: 100 })
    await expect(page.getByText('Application received', { exact: true })).toBeVisible()
  })
  const saveRequests = (await lender.getCalls()).filter(({ path }) => path.endsWith('application/apply'))
  expect(saveRequests.map(({ status }) => status)).toEqual([200, 500, 200])
  const parts = saveRequests
    .at(-1)
    ?.parts?.flatMap(part => ('value' in part && part.value ? [[part.name, part.value]] : []))
  const device = ['deviceOs', 'deviceOsVersion', 'deviceMarketModel', 'deviceType', 'appVersion', 'language', 'uuid']
  const any = expect.any(String)
  expect(parts).toEqual([
    ...[...device, 'deviceModel', 'srcOfSubmission'].map(name => [name, any]),
    ['customerType', 'exist'],
    ['loanType', 'ploan'],
    ['isLogin', 'yes'],
    ['loanAmountRequired', '50000'],
    ['repaymentTerms', '12'],
    ['surname', 'CHAN'],
    ['givenname', 'MEI LING'],
    ['chineseSurname', '陳'],
    ['chineseGivenname', '美玲'],
    ['customerId', 'A123456-3'],
    ['mobile', '60000001'],
    ['email', 'mei.ling@mail.hk'],
    ['totalMonthlyLoanRepaymentAmount', '500'],
    ['monthlyEssentialLivingExpense', '8000'],
    ['formId', any],
    ['currentStep', '1'],
    ['previousStep', '0'],
    ['formStatus', 'complete'],
    ...['privacyDeclaration', 'noSignDeclaration', 'noChargeDeclaration', 'agreeAll'].map(name => [name, 'no']),
    ...['mail', 'email', 'sms', 'phone'].map(way => [`${way}Promotion`, 'no']),
    ['loanAccountAfterLogin', '10080000001'],
    ['gender', 'F'],
    ['promoCode', 'WELCOME'],
    ...['deviceModel', 'deviceId', 'deviceBrand', 'osVersion'].map(name => [name, any]),
    ['stepName', 'Preview'],
  ])
})
