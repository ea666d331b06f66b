import { expect, test } from '@playwright/test'

// All tests but the second pass when they are repeated.
const timeout = 200

test('times out once', async ({ page }, { retry }) => {
  if (!retry) await page.getByText('Next').click({ timeout })
})

test('times out twice', async ({ page }) => {
  await expect(page.getByText('Next')).toBeVisible({ timeout })
})

test('times out and finds a fault', async ({ page }, { retry }) => {
  if (retry) return
  expect.soft(['a fault']).toEqual([])
  await page.getByText('Next').click({ timeout })
})

test('finds another text', async ({ page }, { retry }) => {
  if (!retry) await expect(page.locator('body')).toHaveText('HK$5,000', { timeout })
})

test('misses a number', async ({ page }, { retry }) => {
  if (!retry) await expect(page.getByText('HK$5,000')).toBeVisible({ timeout })
})
