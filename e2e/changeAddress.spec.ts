import { button, chooseFile, expect, heading, openScreen, test, type Page } from './testing/fixtures'

const PATH = 'api/user/changeResidentialInformation'
const submitButton = (page: Page) => page.getByTestId('form-submit').last()
const receipt = (page: Page) => page.getByText('Request Reference No.')

test('sends a new address with a proof once', async ({ page, start, logIn, lender }) => {
  await start()
  await logIn('active')
  await openScreen(page, 'ZolvaResidential')
  await submitButton(page).click()
  await expect(page.getByText('Please enter Residential Phone No.')).toBeVisible()
  await expect(page.getByLabel('Estate/ Garden')).toBeHidden()

  await page.getByRole('textbox', { name: 'Residential Phone No.' }).fill('2123 4567')
  await button(page, 'Residential Address (in English)').click()
  await page.getByRole('textbox', { name: 'Block/ Tower' }).fill('座')
  await button(page, 'Residential Address (in English)').click()
  // An error in a collapsed section expands the section.
  await submitButton(page).click()
  await expect(page.getByText('Please fill in English')).toBeVisible()
  await page.getByRole('textbox', { name: 'Block/ Tower' }).fill('B')
  await page.getByRole('textbox', { name: 'Estate/ Garden' }).pressSequentially('2, Palm Court', { delay: 40 })
  await submitButton(page).click()

  await expect(heading(page, 'Proof of Address')).toBeVisible()
  await button(page, 'Add Proof of Address').click()
  await chooseFile(page)
  await expect(page.getByText('1 Uploaded')).toBeVisible()

  await lender.changeAnswer(PATH, { body: { status: { status: 500 } } })
  await submitButton(page).click()
  await button(page, 'OK').click()
  await expect(page.getByText('1 Uploaded')).toBeVisible()
  await lender.changeAnswer(PATH, { delay: 700 })
  // Pressing Enter again and again until the result opens must send the request only once.
  await submitButton(page).focus()
  for (let press = 0; press < 8; press++) await page.keyboard.press('Enter', { delay: 230 })
  await expect(receipt(page)).toBeVisible()
  await expect(page.getByText('+852 2123 4567')).toBeVisible()
  await expect(page.getByText('Block/Tower B, Phase 2, Palm Court')).toBeVisible()
  const [_refused, sent, ...more] = (await lender.getCalls()).filter(({ path }) => path.endsWith(PATH))
  expect(sent?.parts).toMatchObject([{ name: 'doc', fileName: 'addressproof_1.pdf' }, { name: 'request' }])
  expect(more).toEqual([])

  // A submitted form is closed, so Back can't return to it.
  await button(page, 'Back to Home').click()
  await expect(receipt(page)).toBeHidden()
  await page.goBack()
  await expect(submitButton(page)).toBeHidden()
})
