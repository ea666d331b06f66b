import { randomUUID } from 'node:crypto'
import { expect, test, type Page } from '@playwright/test'
import type { PushMessage } from '../src/platform/push'

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click()
const tapMessage = (page: Page, ovfScreen: string) =>
  page.evaluate(screen => phone.tapMessage({ data: { ovfScreen: screen } }), ovfScreen)
const expiry = (page: Page) => page.getByRole('alertdialog', { name: 'SESSION EXPIRED' })

/** The phone is put down and picked up again. */
async function leaveAlone(page: Page, time: string) {
  await page.clock.fastForward(time)
  await page.clock.fastForward('00:10')
  await page.clock.fastForward('00:03')
}

/** What was tapped opens over the home screen. */
async function start(page: Page, tapped: { startLink: string } | { startMessage: PushMessage }) {
  await page.addInitScript(() => {
    localStorage.setItem('STORAGE_FIRST_TIME_LOAD_TNC', 'TRUE')
    localStorage.setItem('STORAGE_LANGUAGE', 'en')
  })
  await page.clock.install()
  await page.goto(`/?phone=${encodeURIComponent(JSON.stringify({ deviceId: randomUUID(), ...tapped }))}`)
}

test('an application that was left alone for half an hour has to be started again', async ({ page }) => {
  await start(page, { startMessage: { data: { ovfScreen: 'LoanRequest' } } })
  await expect(page.getByRole('heading', { name: 'Loan Information' })).toBeVisible()
  await leaveAlone(page, '28:00')
  await tapMessage(page, 'PersonalInfo')
  await expect(page.getByRole('heading', { name: 'Personal Information' })).toBeVisible()
  await leaveAlone(page, '28:00')
  await expect(expiry(page)).toBeHidden()
  await leaveAlone(page, '02:00')
  await expect(expiry(page)).toBeVisible()

  await test.step('neither Escape nor the back button leads past the question', async () => {
    await page.keyboard.press('Escape')
    await page.goBack()
    await expect(expiry(page)).toBeVisible()
  })
  await test.step('an alert that comes meanwhile does not take its place', async () => {
    await page.evaluate(() => phone.set({ online: false }))
    const offline = page.getByRole('alertdialog', { name: 'Alert' })
    await offline.getByRole('button', { name: 'OK' }).click()
    await expect(offline).toBeHidden()
    await expect(expiry(page)).toBeVisible()
    await page.evaluate(() => phone.set({ online: true }))
  })
  await press(page, 'OK')
  await expect(expiry(page)).toBeHidden()
  await expect(page.getByRole('heading', { name: 'Personal Information' })).toBeHidden()
  await leaveAlone(page, '31:00')
  await expect(expiry(page)).toBeHidden()
})

test('an account form that was left alone leads to the login or to the landing page', async ({ page }) => {
  await start(page, { startLink: 'tallyra://zolva/login/Zolva' })
  await expect(page.getByRole('heading', { name: 'Account Login' })).toBeVisible()
  for (const [answer, title] of [['OK', 'Account Login'], ['Return to Home Page', 'ZolvaLanding']] as const) {
    await tapMessage(page, 'ForgotPassword')
    await expect(page.getByRole('heading', { name: 'FORGET PASSWORD' })).toBeVisible()
    await leaveAlone(page, '30:00')
    await page.keyboard.press('Escape')
    await press(page, answer)
    await expect(expiry(page)).toBeHidden()
    await expect(page.getByRole('heading', { name: title })).toBeVisible()
  }
})
