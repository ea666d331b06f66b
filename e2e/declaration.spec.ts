import { button, expect, heading, waitForHome, test } from './testing/fixtures'

test('requires the name and relationship of a related director, then asks for the marital status', async ({
  page,
  start,
  resumeAt,
  lender,
}) => {
  await start()
  await waitForHome(page)
  await resumeAt('Declaration')
  const continueButton = button(page, 'Continue')
  await continueButton.click()
  await expect(page.getByRole('checkbox')).toHaveAttribute('aria-invalid', 'true')

  await page.getByRole('radio', { name: 'Yes' }).click()
  await page.getByRole('radio', { name: 'Director' }).click()
  const name = page.getByLabel('Please provide the name of related directors')
  await expect(name).toBeFocused()
  await continueButton.click()
  await expect(page.getByText('Please select the best description of your relationship')).toBeVisible()
  expect(await lender.getCalledPaths()).not.toContain('api/v2/application/applyIdv')
  await name.fill('Ho Tai Man')
  await name.press('Enter')
  await page.getByRole('radio', { name: 'Siblings' }).click()
  await continueButton.click()

  await expect(heading(page, 'What is your marital status?')).toBeVisible()
  await expect(page.getByRole('radio', { name: 'Single' })).toBeChecked()
  await page.getByRole('radio', { name: 'Married' }).click()
  await expect(heading(page, 'Residential Information')).toBeVisible()
  await button(page, 'Back').click()
  await expect(page.getByRole('radio', { name: 'Married' })).toBeChecked()
  await continueButton.click()
  const findSaveRequests = async () => (await lender.getCalls()).filter(({ path }) => path.endsWith('applyIdv'))
  await expect
    .poll(findSaveRequests)
    .toMatchObject(
      ['Declaration', 'MaritalStatus'].map(stepName => ({ status: 200, parts: [{ value: { stepName } }] })),
    )
})
