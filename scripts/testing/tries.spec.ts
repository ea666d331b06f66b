import { expect, test } from '@playwright/test'

// The second try of each would be good, but for one.
const timeout = 200

test('waits in vain', async ({ page }, { retry }) => {
  if (!retry) await page.getByText('Next').click({ timeout })
})

test('waits in vain again', async ({ page }) => {
  await expect(page.getByText('Next')).toBeVisible({ timeout })
})

test('waits in vain and finds a fault', async ({ page }, { retry }) => {
  if (retry) return
  expect.soft(['a fault']).toEqual([])
  await page.getByText('Next').click({ timeout })
})

test('finds something else', async ({ page }, { retry }) => {
  if (!retry) await expect(page.locator('body')).toHaveText('HK$5,000', { timeout })
})

test('misses a figure', async ({ page }, { retry }) => {
  if (!retry) await expect(page.getByText('HK$5,000')).toBeVisible({ timeout })
})
