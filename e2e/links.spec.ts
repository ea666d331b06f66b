import { randomUUID } from 'node:crypto'
import { expect, test, type Page } from '@playwright/test'
import type { PhoneConditions } from '../src/platform/pretendedPhone'

const device = randomUUID()
const heading = (page: Page, name: string) => page.getByRole('heading', { name })
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first().click()
const openLink = (page: Page, link: string) => page.evaluate(url => phone.openLink(url), link)

async function start(page: Page, conditions: Partial<PhoneConditions> = {}) {
  await page.addInitScript(() => {
    localStorage.setItem('STORAGE_FIRST_TIME_LOAD_TNC', 'TRUE')
    localStorage.setItem('STORAGE_LANGUAGE', 'en')
  })
  await page.goto(`/?phone=${encodeURIComponent(JSON.stringify({ deviceId: device, ...conditions }))}`)
}

for (const [link, title, below] of [
  ['tallyra://swa/MGMProgram', 'Members get members', 'HomeScreen'],
  ['https://www.tallyra.example/en/mgm/view-code', 'Account Login', 'ZolvaLanding'],
] as const) {
  test(`${link} starts the app, with a way back`, async ({ page }) => {
    await start(page, { startLink: link })
    await expect(heading(page, title)).toBeVisible()
    await page.getByRole('button', { name: /^(Back|Close)$/ }).first().click()
    await expect(heading(page, below)).toBeVisible()
  })
}

test('a link that waits for the lender does not hold up the start, and opens when it is ready', async ({
  page,
  request,
}) => {
  const application = randomUUID().slice(0, 8)
  const data = { stage: 'RETAKE_IDV_STAGE', retakeToken: 'token' }
  await request.patch(`/test/applications/${application}`, { data })
  const path = '/ovfmobilegateway/api/application/authenticateRetakeIdvRequest'
  await request.post('/test/switches', { data: { path, device, delay: 10_000, times: 1 } })

  await start(page, { startLink: `https://www.tallyra.example/retake-idv/${application}/token` })
  await expect(heading(page, 'HomeScreen')).toBeVisible()
  // The splash has gone once a button can be pressed.
  await page.getByRole('button').first().click({ trial: true, timeout: 8000 })
  await expect(heading(page, 'Terms & Conditions')).toBeHidden()
  await expect(heading(page, 'Terms & Conditions')).toBeVisible({ timeout: 15_000 })
})

test('links open while the app is open, and lead back to a screen that is there already', async ({ page }) => {
  await start(page)
  await expect(heading(page, 'HomeScreen')).toBeVisible()
  for (const step of ['first', 'second']) {
    await test.step(step, async () => {
      await openLink(page, 'https://go.tallyra.example/friends')
      await expect(heading(page, 'Members get members')).toBeVisible()
      await openLink(page, 'https://www.tallyra.example/en/pre-approval-loans/12345678901')
      await expect(heading(page, 'Members get members')).toBeHidden()
    })
  }
  await openLink(page, 'tallyra://swa/MGMProgram')
  await press(page, 'Back')
  await expect(heading(page, 'HomeScreen')).toBeVisible()
})
