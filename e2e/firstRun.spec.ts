import { randomUUID } from 'node:crypto'
import { expect, test, type Page } from '@playwright/test'

const phoneOf = (deviceId: string) => `/?phone=${JSON.stringify({ deviceId })}`

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

async function readToTheEnd(page: Page) {
  await page.getByText('Who we are').hover()
  await expect(async () => {
    await page.mouse.wheel(0, 2000)
    await expect(button(page, 'I Agree')).toBeVisible({ timeout: 500 })
  }).toPass()
}

test('a new customer reads the terms, agrees, sees what the app can do and is at home from then on', async ({ page }) => {
  await page.goto(phoneOf(randomUUID()))
  await expect(page.getByRole('heading', { name: '應用程式使用條款' })).toBeVisible()

  await test.step('in English, please', async () => {
    await button(page, '語言').click()
    await page.getByRole('radio', { name: 'English' }).click()
    await expect(page.getByRole('heading', { name: 'Terms of use' })).toBeVisible()
    await expect(page.getByText('Who we are')).toBeVisible()
  })
  await test.step('nobody can agree before the end', async () => {
    await expect(button(page, 'I Agree')).toBeHidden()
    await readToTheEnd(page)
  })
  await test.step('a refusal only explains', async () => {
    await button(page, 'Reject').click()
    await expect(page.getByText('Please accept the terms of use before starting to use the app.')).toBeVisible()
    await button(page, 'CONFIRM').click()
  })
  await test.step('five pages', async () => {
    await button(page, 'I Agree').click()
    const pages = page.getByRole('tab')
    await expect(page.getByRole('heading', { name: '100% Online, Just "Swiftapply"' })).toBeInViewport()
    await expect(pages.first()).toHaveAttribute('aria-selected', 'true')
    await pages.nth(3).click()
    await expect(page.getByRole('heading', { name: 'FPS Repayment' })).toBeInViewport()
    await expect(pages.nth(3)).toHaveAttribute('aria-selected', 'true')
  })

  // Having agreed alone is not remembered.
  await page.reload()
  await readToTheEnd(page)
  await button(page, 'I Agree').click()
  await button(page, 'EXPLORE NOW').click()
  await expect(page.getByRole('heading', { name: 'Terms of use' })).toBeHidden()

  await page.reload()
  await expect(page.getByRole('heading', { name: 'HomeScreen' })).toBeVisible()
})

test('terms that could not be loaded are asked for again, and short ones can be agreed to at once', async ({
  page,
  request,
}) => {
  const device = randomUUID()
  const texts = '/ovfmobilegateway/media/getzh_hkJson'
  await request.post('/test/switches', { data: { path: texts, device, status: 500 } })
  await page.goto(phoneOf(device))
  // The alert of the failed call comes as well, unless the app was still starting.
  await page.addLocatorHandler(button(page, '確認'), alert => alert.click())
  await expect(button(page, '請再試一次')).toBeVisible()
  await expect(button(page, '我同意')).toBeHidden()

  await request.delete('/test/switches', { params: { device } })
  const APP_USAGE_TNC = '<p>請小心使用。</p>'
  await request.patch('/test/settings', { params: { device }, data: { texts: { en: {}, zh_hk: { APP_USAGE_TNC } } } })
  await button(page, '請再試一次').click()
  await expect(page.getByText('請小心使用。')).toBeVisible()
  await button(page, '我同意').click()
  await expect(page.getByRole('heading', { name: '「快申請」全程網上' })).toBeVisible()
})
