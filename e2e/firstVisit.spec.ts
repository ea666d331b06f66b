import { expect, test } from '@playwright/test'

test('a visitor finds a branch in Chinese, then in English', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByRole('heading', { name: '分行' })).toBeVisible()
  await expect(page.getByText('銅鑼灣堤道街60號梅花大廈2樓')).toBeVisible()

  await page.getByRole('button', { name: 'English' }).click()
  await expect(page.getByRole('heading', { name: 'Branches' })).toBeVisible()
  await expect(page.getByText('2/F, Plum Blossom Tower, 60 Causeway Street, Causeway Bay')).toBeVisible()
})
