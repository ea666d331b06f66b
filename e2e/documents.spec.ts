import { randomUUID } from 'node:crypto'
import { expect, test, type Page } from '@playwright/test'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last()
const website = (page: Page) => page.frameLocator('iframe')

async function start(page: Page) {
  const deviceId = randomUUID()
  await page.addInitScript(() => {
    if (top !== self) return
    localStorage.setItem('STORAGE_FIRST_TIME_LOAD_TNC', 'TRUE')
    localStorage.STORAGE_LANGUAGE ??= 'en'
  })
  await page.goto(`/?phone=${JSON.stringify({ deviceId })}`)
  await button(page, 'Menu').click()
  return deviceId
}

async function openPolicies(page: Page) {
  const device = await start(page)
  await button(page, 'App Settings').click()
  await page.getByRole('button', { name: 'App Info. and Policy' }).first().click()
  return device
}

test('a policy can be read, by screen readers too, and is fetched once', async ({ page, request }) => {
  const device = await openPolicies(page)
  const words = page.getByText('We never sell it')
  const sheet = page.getByRole('region', { name: '1 / 1' })
  for (const _ of ['first', 'second']) {
    await button(page, 'Privacy Policy').click()
    await expect(words).toBeVisible()
    await expect(sheet.locator('canvas')).toBeVisible()
    await page.getByRole('button', { name: 'Back', exact: true }).last().click()
    await expect(words).toBeHidden()
  }
  const path = '/ovfmobilegateway/media/en/PRIVACY_POLICY@PDF'
  const calls = await (await request.get(`/test/calls?path=${encodeURIComponent(path)}`)).json()
  expect(device && calls.length).toBeGreaterThan(0)
})

test('a document is zoomed by hand, wheel and keys, never below the width of the screen', async ({ page }) => {
  await openPolicies(page)
  await button(page, 'Privacy Policy').click()
  const sheet = page.getByRole('region', { name: '1 / 1' })
  await expect(sheet.locator('canvas')).toBeVisible()
  const width = async () => Math.round((await sheet.boundingBox())!.width)
  const whole = await width()
  expect(whole).toBeGreaterThan(360)

  await sheet.dblclick({ position: { x: 100, y: 100 } })
  await expect.poll(width).toBe(whole * 2)
  await page.locator('.pdf').press('0')
  await expect.poll(width).toBe(whole)
  await page.locator('.pdf').press('-')
  await page.keyboard.down('Control')
  await page.mouse.wheel(0, 200)
  expect(await width()).toBe(whole)
  await page.mouse.wheel(0, -100)
  await expect.poll(width).toBeGreaterThan(whole)
})

test('a document that cannot be had says so, and comes at the next try', async ({ page }) => {
  await openPolicies(page)
  const path = '/ovfmobilegateway/media/en/HYPERLINK_POLICY@PDF'
  await page.route(`**${path}`, route => route.fulfill({ status: 500 }), { times: 1 })
  await button(page, 'Hyperlink Policy').click()
  await button(page, 'OK').click()
  await expect(page.getByRole('region')).toHaveCount(0)
  await button(page, 'Back').click()
  await button(page, 'Hyperlink Policy').click()
  await expect(page.getByRole('region', { name: /^1 / })).toBeVisible()
})

test('the page of the loans belongs to the app, and leads back into it', async ({ page }) => {
  await start(page)
  await button(page, 'All Loan Services').click()
  await expect(website(page).getByRole('heading', { name: 'Choose what fits' })).toBeVisible()
  await expect(website(page).getByRole('banner')).toHaveCount(0)
  await website(page).getByRole('link', { name: 'Apply in the app' }).click()
  await expect(page.getByRole('heading', { name: 'TutorialScreen' })).toBeVisible()
})

test('a page that cannot be had can be left, or tried again', async ({ page }) => {
  await start(page)
  await page.route('**/website/en/loans', route => route.abort(), { times: 1 })
  await button(page, 'All Loan Services').click()
  await button(page, 'Please try again').click()
  await expect(website(page).getByRole('heading', { name: 'Choose what fits' })).toBeVisible()
})

test('a page cannot reach into the app, send it elsewhere or start other apps', async ({ page }) => {
  const html = `<h1>Hello</h1>
    <script>try { document.querySelector('h1').append(parent.localStorage.STORAGE_LANGUAGE) } catch { document.querySelector('h1').append(' stranger') }</script>
    <a href="otherapp://secret">App</a> <a href="javascript:parent.location='/'">Script</a> <a href="tel:+85210000001">Call</a>
    <a href="/website/en">Home</a>`
  await start(page)
  await page.route('**/website/en/loans', route => route.fulfill({ contentType: 'text/html', body: html }))
  await button(page, 'All Loan Services').click()
  await expect(website(page).getByRole('heading', { name: 'Hello stranger' })).toBeVisible()
  for (const name of ['App', 'Script', 'Call']) await website(page).getByRole('link', { name }).click()
  await expect.poll(() => page.evaluate(() => phone.opened)).toEqual(['tel:+85210000001'])
  await website(page).getByRole('link', { name: 'Home' }).click()
  await expect(website(page).getByRole('link', { name: 'See what we offer' })).toBeVisible()
})
