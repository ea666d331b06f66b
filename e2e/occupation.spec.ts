/*
 * Takes a loan application through its occupation and employer steps, and checks both the screens
 * and the data sent to the lender. Each test starts from the home screen and jumps to a step with
 * resumeAt, in some cases with forms prepared by getFormsBefore. Saved data is read back from the
 * calls that the lender received, cut down to the fields about work, so a test can compare the
 * complete list of saves. Other tests change the lender's answers to see how the screens cope with
 * failures.
 */
import { getFormsBefore } from './testing/applicationForms'
import type { Lender } from './testing/lender'
import {
  button,
  selectFromLists,
  expect,
  heading,
  waitForHome,
  tapRepeatedly,
  test,
  type Page,
} from './testing/fixtures'

const continueButton = (page: Page) => button(page, 'Continue')
const incomeField = (page: Page) => page.getByLabel('Monthly Income')

/**
 * Exact, because Playwright otherwise accepts a part of a name, and a click fails when several
 * options match.
 */
const chooseOption = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click()

/** Returns the name of each saved step, with what it sent about the applicant's work. */
async function getSavedWork(lender: Lender) {
  const saves = (await lender.getCalls()).filter(({ path }) => path.endsWith('applyIdv'))
  // Reads the step from the first part of the request. A call without a value there falls back to
  // an empty object, and Object.entries then throws on the missing loanApplicationRequest.
  return saves.map(({ parts: [part] = [] }) => {
    const { stepName, loanApplicationRequest } = (part && 'value' in part ? part.value : {}) as SavedStep
    const work = Object.entries(loanApplicationRequest).filter(([name]) => WORK_FIELDS.test(name))
    return { stepName, ...Object.fromEntries(work) }
  })
}
type SavedStep = { stepName: string; loanApplicationRequest: object }
/**
 * Anchored at the start only, so a prefix covers a family of fields: 'office' keeps officePhone,
 * officeRoom and officeDistrict. A field about work that starts differently would go unnoticed in
 * the comparisons.
 */
const WORK_FIELDS = /^(employ|industry|occupation|position|nameOfCompany|office|income)/

test.beforeEach(async ({ page, start }) => {
  await start()
  await waitForHome(page)
})

test('saves the position and the employer, whose address is found by a part of it', async ({
  page,
  resumeAt,
  lender,
}) => {
  await resumeAt('Occupation')
  // With no occupation chosen, Continue leads to the lists, from which the next line selects. The
  // second tap, 250 ms later, must not disturb them.
  await tapRepeatedly(page, continueButton(page), { times: 2, gap: 250 })
  await selectFromLists(page, 'Banking & Finance', 'Accounts & Finance Staff', 'Accountant')
  await continueButton(page).click()
  await expect(page.getByText('Please enter Monthly Income')).toBeVisible()
  // Types as fast as a user. The button would ignore a press that follows the last one too quickly.
  await incomeField(page).pressSequentially('25000', { delay: 60 })
  await tapRepeatedly(page, continueButton(page), { times: 2, gap: 100 })

  await expect(heading(page, 'Company Details')).toBeVisible()
  await expect(page.getByLabel('Name of Employer/ Company')).toBeFocused()
  await page.keyboard.type('Harbour Services')
  await page.getByLabel('Flat/ Room').fill('B')
  await page.getByLabel('Office Phone No.').fill('212345678901')
  await expect(page.getByPlaceholder('Search by Building/Block')).toHaveAttribute('autocapitalize', 'none')
  await page.getByPlaceholder('Search by Building/Block').fill('Willow')
  await page.getByRole('radio').first().click()
  await chooseOption(page, 'Wan Chai')
  await page.getByLabel('Floor').fill('12')
  // Joins the typed room and floor with the address that was found. The saved form differs from
  // this text: LANTERN ROAD is sent as 'LANTERN RD', Wan Chai as 'WCH' and Hong Kong as 'HK'.
  await expect(page.getByText('ROOM/FLAT B, 12/F, WILLOW TOWER, 15 LANTERN ROAD, WAN CHAI, HONG KONG')).toBeVisible()
  await tapRepeatedly(page, continueButton(page), { times: 2, gap: 100 })

  await expect(heading(page, 'Preview')).toBeVisible()
  const work = {
    employmentStatus: 'Employed (full time)',
    industry: 'I04',
    occupation: 'E01',
    position: 'E0102',
    income: 25000,
  }
  // Polls because a save can still be under way when the next screen appears. The whole list is
  // compared, so a double tap that saved a step twice would add a third entry and fail. The second
  // save repeats the work fields of the first.
  await expect
    .poll(() => getSavedWork(lender))
    .toEqual([
      { stepName: 'Occupation', ...work },
      {
        stepName: 'EmploymentInfo',
        ...work,
        nameOfCompany: 'Harbour Services',
        officePhone: '212345678901',
        officeRoom: 'B',
        officeFloor: '12',
        officeBuilding: 'WILLOW TOWER',
        officeStreetNo: '15',
        officeStreet: 'LANTERN RD',
        officeArea: 'HK',
        officeDistrict: 'WCH',
      },
    ])
})

test('asks a retired applicant for no employer, and sends none to the lender', async ({ page, resumeAt, lender }) => {
  await resumeAt('Occupation', getFormsBefore('Preview'))
  await page.getByRole('button', { name: 'Employment Status' }).click()
  await chooseOption(page, 'Retired')
  await expect(page.getByRole('button', { name: 'Industry, Occupation & Position' })).toHaveCount(0)
  await incomeField(page).fill('9000')
  await continueButton(page).click()
  await expect(heading(page, 'Preview')).toBeVisible()
  // An additional field fails toEqual, so an industry, position or employer sent along would be
  // noticed. The option 'Retired' is saved as 'Retirement'.
  await expect
    .poll(() => getSavedWork(lender))
    .toEqual([{ stepName: 'Occupation', employmentStatus: 'Retirement', income: 9000 }])
})

test('applies a change from the preview only once it is saved', async ({ page, resumeAt }) => {
  const openEdit = () => button(page, 'Edit Occupation/Company Details').click()
  const status = page.getByRole('button', { name: 'Employment Status' })
  await resumeAt('Preview')
  await openEdit()
  await status.click()
  await chooseOption(page, 'Retired')
  await expect(page.getByLabel('Name of Employer/ Company')).toHaveCount(0)
  await button(page, 'Back').click()
  await expect(page.getByText('Harbour Services')).toBeVisible()

  await openEdit()
  await status.click()
  await chooseOption(page, 'Self Employed')
  await test.step('requires a new occupation from self-employed applicants', async () => {
    // Choosing the new status has opened the occupation lists. Closing them without a choice
    // leaves the occupation empty, which Save has to refuse.
    await button(page, 'Close').click()
    await button(page, 'Save').click()
    await expect(page.getByText('Please select Industry, Occupation & Position')).toBeVisible()
  })
  await page.getByRole('button', { name: 'Industry, Occupation & Position' }).click()
  await selectFromLists(page, 'Accounting & Audit', 'Company Owner', 'Sole Proprietor')
  await button(page, 'Save').click()
  await expect(page.getByText('Self Employed')).toHaveCount(1)
})

test('lets the applicant close occupation lists that fail to load, and open them again', async ({
  page,
  resumeAt,
  lender,
}) => {
  await lender.changeAnswer('api/common/getOption', { status: 500 })
  // The app started before the answer was changed, so it has to load again to meet the failure.
  await page.reload()
  const alert = page.getByRole('alertdialog').filter({ hasText: 'The system is busy' })
  await alert.getByRole('button', { name: 'OK' }).click()
  await waitForHome(page)

  await resumeAt('Occupation')
  await chooseOption(page, 'Self Employed')
  await alert.getByRole('button', { name: 'OK' }).click()
  const name = 'Industry, Occupation & Position'
  await page.getByRole('dialog', { name }).getByRole('button', { name: 'Close' }).click()
  await lender.resetChanges()
  await page.getByRole('button', { name }).click()
  await expect(page.getByRole('radio', { name: 'Insurance' })).toBeVisible()
})

test('shows the late error of the previous step without returning the focus to the first field', async ({
  page,
  resumeAt,
  lender,
}) => {
  // The delay of four seconds lets the applicant reach the next step and fill in a field there
  // before the failure arrives.
  await lender.changeAnswer('api/v2/application/applyIdv', { status: 500, delay: 4000 })
  await resumeAt('Occupation', getFormsBefore('EmploymentInfo'))
  await continueButton(page).click()
  const employer = page.getByLabel('Name of Employer/ Company')
  await expect(employer).toBeFocused()
  await page.getByLabel('Block/ Tower').fill('Tower 2')
  // The click waits for the alert to appear, so the delay needs no wait of its own.
  await button(page, 'OK').click()
  // If the alert gave the focus back to a field, it would have done so by now.
  await page.waitForTimeout(2500)
  // A negative check passes as soon as it holds, so it can't itself wait for a focus that comes
  // late.
  await expect(employer).not.toBeFocused()
})
