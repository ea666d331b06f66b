import { button, chooseFile, selectFromLists, expect, heading, openScreen, test, type Page } from './testing/fixtures'

const PATH = 'api/user/changeOccupationInformation'
const submitButton = (page: Page) => page.getByTestId('form-submit').last()
const receipt = (page: Page) => page.getByText('Request Reference No.')
const field = (page: Page, name: string) => page.getByRole('textbox', { name })
const officeAddressButton = (page: Page) => button(page, 'Office Address (in English)')

async function chooseStatus(page: Page, status: string) {
  await page.getByRole('button', { name: /^Employment Status/ }).click()
  await page.getByRole('radio', { name: status }).click()
}

async function addFile(page: Page) {
  await chooseFile(page)
  await expect(page.getByText('1 Uploaded')).toBeVisible()
}

test.beforeEach(async ({ page, start, logIn }) => {
  await start()
  await logIn('active')
  await openScreen(page, 'CompanyInfo')
})

test('sends a new employer with its address and a proof', async ({ page, lender }) => {
  await submitButton(page).click()
  await expect(page.getByText('Please select Employment Status')).toBeVisible()
  await expect(officeAddressButton(page)).toBeHidden()
  await chooseStatus(page, 'Employed (Full Time)')

  // Enter opens the choice of an industry. After the last choice, the income gets the focus.
  await field(page, 'Name of Employer/ Company').pressSequentially('Acme Trading', { delay: 80 })
  await page.keyboard.press('Enter')
  await selectFromLists(page, 'Banking & Finance', 'Accounts & Finance Staff', 'Accountant')
  await expect(field(page, 'Monthly Income')).toBeFocused()
  await page.keyboard.type('20000', { delay: 60 })
  await button(page, 'Occupation').click()
  await expect(
    page.getByText(/^Employed \(Full Time\) \| Acme Trading \| .* \| Accountant \| HK\$20,000$/),
  ).toBeVisible()

  // An error in a collapsed section expands the section.
  await field(page, 'Block/ Tower').fill('座')
  await officeAddressButton(page).click()
  await submitButton(page).click()
  await expect(page.getByText('Please fill in English')).toBeVisible()
  await expect(page.getByText('Please enter Flat/Room')).toBeVisible()
  await field(page, 'Block/ Tower').fill('B')
  await field(page, 'Flat/ Room').fill('12')
  await field(page, 'Floor').fill('3')
  await field(page, 'Office Phone No.').fill('212345678901')
  await selectFromLists(page, 'Hong Kong', 'Wan Chai')
  await officeAddressButton(page).click()
  await expect(page.getByText('+852 2123 4567 8901 | Room 12, 3/F, B, Wan Chai, Hong Kong')).toBeVisible()
  await submitButton(page).click()

  // The upload screen opens the choice of a file source by itself.
  await addFile(page)
  await lender.changeAnswer(PATH, { body: { status: { status: 500 } } })
  await submitButton(page).click()
  await button(page, 'OK').click()
  await expect(page.getByText('1 Uploaded')).toBeVisible()
  await lender.resetChanges()
  await submitButton(page).click()
  await expect(receipt(page)).toBeVisible()
  await expect(page.getByText('Room 12, 3/F, B\nWan Chai, Hong Kong')).toBeVisible()
  const sent = (await lender.getCalls()).filter(({ path }) => path.endsWith(PATH)).at(-1)
  expect(sent?.parts).toMatchObject([
    { name: 'doc', fileName: 'workproof_1.pdf' },
    { name: 'request', value: { employmentStatus: 'employedFT', position: 'Accountant', income: '20000' } },
  ])

  // A submitted form is closed, so Back can't return to it.
  await button(page, 'Back to Home').click()
  await expect(receipt(page)).toBeHidden()
  await page.goBack()
  await expect(submitButton(page)).toBeHidden()
})

test('requires a new position when the customer becomes self-employed', async ({ page }) => {
  const detail = page.getByRole('button', { name: /^Industry/ })
  await chooseStatus(page, 'Employed (Full Time)')
  await detail.click()
  await selectFromLists(page, 'Banking & Finance', 'Accounts & Finance Staff', 'Accountant')
  await expect(detail).toHaveAccessibleName(/Accountant/)
  await chooseStatus(page, 'Self Employed')
  await expect(detail).not.toHaveAccessibleName(/Accountant/)
  await submitButton(page).click()
  await expect(page.getByText('Please select Industry, Occupation & Position')).toBeVisible()
})

test('sends no employer for a retired customer, although one was typed before', async ({ page, lender }) => {
  await chooseStatus(page, 'Employed (Part Time)')
  await field(page, 'Name of Employer/ Company').pressSequentially('Acme Trading', { delay: 80 })
  await page.keyboard.press('Enter')
  await selectFromLists(page, 'Banking & Finance', 'Accounts & Finance Staff', 'Accountant')
  await submitButton(page).click()
  await addFile(page)
  await button(page, 'Back').click()

  await chooseStatus(page, 'Retired')
  await expect(officeAddressButton(page)).toBeHidden()
  await submitButton(page).click()
  await button(page, 'Cancel').click()
  await expect(heading(page, 'Other Document')).toBeVisible()
  await submitButton(page).click()
  await expect(receipt(page)).toBeVisible()
  await expect(page.getByText('Retired')).toBeVisible()
  const sent = (await lender.getCalls()).filter(({ path }) => path.endsWith(PATH)).at(-1)
  expect(sent?.parts).toMatchObject([{ name: 'request', value: { employmentStatus: 'retired' } }])
  expect(JSON.stringify(sent)).not.toContain('Acme')
})
