import { typeOneTimePassword } from './testing/identityForm'
import {
  button,
  selectFromLists,
  expect,
  heading,
  pressUntilVisible,
  waitForHome,
  test,
  type Page,
} from './testing/fixtures'

const pressContinue = (page: Page) => button(page, 'Continue').click()
const chooseOption = (page: Page, option: string) => page.getByRole('radio', { name: option, exact: true }).click()

/** Waits until the tutorial video enables the button, which takes ten seconds, and takes a picture. */
async function takePicture(page: Page, startLabel: string, shutter: string) {
  await expect(page.getByRole('button', { name: new RegExp(`^${startLabel}`) })).toBeDisabled()
  await page.clock.runFor(11_000)
  await button(page, startLabel).click()
  await page.locator('dialog').getByRole('button', { name: shutter, exact: true }).click()
}

test('submits the application that a new applicant fills in, from home to the last step', async ({
  page,
  start,
  lender,
}) => {
  await page.clock.install()
  await start()
  await waitForHome(page)

  await test.step('accept the terms', async () => {
    await button(page, 'APPLY NOW').click()
    await button(page, 'Start').click()
    await page.getByRole('button', { name: /^1\./ }).hover()
    await page.mouse.move(150, 500)
    await page.mouse.wheel(0, 500)
    await page.getByRole('button', { name: /^2\./ }).click()
    await page.mouse.wheel(0, 5000)
    await button(page, 'I read & accept').click()
  })
  await test.step('verify the mobile number', async () => {
    await page.getByLabel('Mobile No.').fill('61234567')
    await page.getByLabel('E-mail Address').fill('tai.man@hotmail.com')
    for (const box of await page.getByRole('checkbox').all()) await box.click()
    await pressContinue(page)
    await typeOneTimePassword(page)
  })
  await test.step('choose the loan', async () => {
    await page.getByRole('textbox', { name: 'How much do you need?' }).fill('80000')
    await page.getByText('24', { exact: true }).click()
    await pressContinue(page)
  })
  await test.step('pass the identity check', async () => {
    await page.getByRole('button', { name: /New Smart ID Card/ }).click()
    await takePicture(page, 'SCAN ID', 'Scan')
    await takePicture(page, 'TAKE SELFIE', 'Take selfie')
    await expect(page.getByLabel('Surname (English)')).toHaveValue('CHAN')
    await pressContinue(page)
    await chooseOption(page, 'Single')
    await chooseOption(page, 'Hong Kong')
    await pressContinue(page)
  })
  await test.step('enter a promo code and the expenses', async () => {
    await page.getByLabel('Promo Code', { exact: true }).fill('WELCOME')
    await pressContinue(page)
    await page.getByRole('textbox', { name: /repay monthly/ }).fill('1000')
    await page.getByRole('textbox', { name: /essential living/ }).fill('8000')
    await pressContinue(page)
  })
  await test.step('enter the home address', async () => {
    await page.getByPlaceholder('Search by Estate/Block').fill('Willow')
    await page.getByRole('radio', { name: /LANTERN ROAD/ }).click()
    await chooseOption(page, 'Central and Western')
    await page.getByLabel('Flat/ Room').fill('B')
    await page.getByLabel('Floor').fill('12')
    await page.getByRole('button', { name: 'Type of Residence' }).click()
    await chooseOption(page, 'Rented')
    await pressContinue(page)
  })
  await test.step('enter the employment', async () => {
    await expect(page.getByRole('radio', { name: 'Employed (Full Time)' })).toBeChecked()
    // The app ignores an accidental second press, which would accept the preselected employment status. So this presses
    // until the next list opens.
    const industries = page.getByRole('radio', { name: 'Government & Public Bodies' })
    await pressUntilVisible(button(page, 'Continue'), industries)
    await selectFromLists(page, 'Government & Public Bodies', 'Civil Servant', 'Clerical Officer')
    await page.getByRole('textbox', { name: 'Monthly Income' }).fill('25000')
    await pressContinue(page)
    await page.getByLabel('Name of Employer/ Company').fill('Harbour Services')
    await page.getByLabel('Office Phone No.').fill('21234567')
    await pressContinue(page)
  })
  await expect(heading(page, 'Preview')).toBeVisible()
  await button(page, 'Confirm and Submit').click()
  await expect(page.getByText('Application received', { exact: true })).toBeVisible()

  const saves = (await lender.getCalls()).filter(({ path }) => path.endsWith('applyIdv'))
  const requests = saves.map(({ parts }) => (parts?.[0] as { value: SavedStep }).value)
  expect(requests.map(({ stepName }) => stepName)).toEqual([
    'HKIDInfo',
    'PersonalInfo',
    'Promotions',
    'Expense',
    'Residential',
    'Occupation',
    'EmploymentInfo',
    'Preview',
  ])
  expect(requests.at(-1)?.loanApplicationRequest).toMatchObject({
    customerType: 'new',
    loanAmountRequired: 80_000,
    repaymentTerms: '24',
    surname: 'CHAN',
    givenname: 'TAI MAN',
    chineseSurname: '陳',
    chineseGivenname: '大文',
    customerId: 'Y123456-9',
    dob: '1990-02-01',
    maritalStatus: 'Single',
    mobile: '61234567',
    email: 'tai.man@hotmail.com',
    employmentStatus: 'Employed (full time)',
    industry: 'I11',
    occupation: 'E06',
    position: 'E0603',
    nameOfCompany: 'Harbour Services',
    officePhone: '21234567',
    income: 25_000,
    totalMonthlyLoanRepaymentAmount: 1000,
    monthlyEssentialLivingExpense: 8000,
    formId: expect.any(String),
    formStatus: 'complete',
    gender: 'M',
    hkpr: 'yes',
    promoCode: 'WELCOME',
    nationality: 'HKG',
    residentialRoom: 'B',
    residentialFloor: '12',
    residentialBuilding: 'WILLOW TOWER',
    residentialStreetNo: '15',
    residentialStreet: 'LANTERN RD',
    residentialArea: 'HK',
    residentialDistrict: 'CW',
    residenceType: 'Rented',
  })
})

type SavedStep = { stepName: string; loanApplicationRequest: object }
