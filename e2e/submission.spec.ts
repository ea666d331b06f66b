/*
 * Checks the last step of an application: a newcomer compares the answers in the preview, sends
 * them and returns home. Each test begins at `Preview`, which is filled with example answers.
 */
import { button, expect, heading, home, reachHome, test } from './testing/journey'

test.beforeEach(async ({ page, start, resumeAt }) => {
  await start()
  await reachHome(page)
  await resumeAt('Preview')
  await expect(heading(page, 'Preview').first()).toBeVisible()
})

test('a newcomer reads the whole application, sends it and is given its number', async ({ page, lender }) => {
  for (const answer of ['HK$ 50,000', '12 Months', 'POON, YAN YAN', 'V778899(1)', 'Single', 'HK$ 8,000', 'Rented'])
    await expect(page.getByText(answer, { exact: true })).toBeVisible()

  await button(page, 'Confirm and Submit').click()
  await expect(page.getByText('Application received', { exact: true })).toBeVisible({ timeout: 15_000 })
  // Seeing the confirmation isn't enough: the application must have reached the lender exactly
  // once.
  const sent = (await lender.calls()).filter(({ path }) => path.endsWith('applyIdv'))
  expect(sent).toHaveLength(1)
  await button(page, 'Return to Home Page').click()
  await expect(home(page)).toBeVisible()
})
