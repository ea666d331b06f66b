import { randomUUID } from 'node:crypto'
import { expect, test, type Page } from '@playwright/test'

const heading = (page: Page, name: string) => page.getByRole('heading', { name })
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const banner = (page: Page, number: number) => page.getByRole('button', { name: `Promotions ${number}`, exact: true }).first()
const apply = (page: Page) => button(page, 'APPLY NOW')

async function start(page: Page, { device = 'ios-phone', deviceId = randomUUID(), link = '' } = {}) {
  await page.addInitScript(() => {
    if (top !== self) return
    localStorage.setItem('STORAGE_FIRST_TIME_LOAD_TNC', 'TRUE')
    localStorage.setItem('STORAGE_LANGUAGE', 'en')
  })
  await page.goto(`/?device=${device}&phone=${JSON.stringify({ deviceId })}&link=${encodeURIComponent(link)}`)
  // The splash has gone once the button can be pressed.
  if (!link) await apply(page).click({ trial: true })
}

/** A finger, or a mouse, that stays down on its way. */
async function drag(page: Page, [x, y]: [number, number], by: number, pause = 0) {
  await page.mouse.move(x, y)
  await page.mouse.down()
  for (let step = 1; step <= 10; step++) await page.mouse.move(x + (by * step) / 10, y)
  if (pause) {
    await page.waitForTimeout(pause)
    await page.mouse.move(x + by + 1, y)
  }
  await page.mouse.up()
}

for (const [device, step] of [
  ['ios-phone', 'TutorialScreen'],
  ['android-tablet', 'Identity Authentication'],
] as const) {
  test(`an application begins at its first step on this device: ${device}`, async ({ page }) => {
    if (device === 'android-tablet') await page.setViewportSize({ width: 820, height: 1180 })
    await start(page, { device })
    await apply(page).click()
    await expect(heading(page, step)).toBeVisible()
  })
}

test('the banners change by themselves, can be pulled, and open what they advertise', async ({ page }) => {
  await start(page)
  await expect(banner(page, 1)).toBeInViewport({ ratio: 0.9 })
  await expect(banner(page, 2)).toBeInViewport({ ratio: 0.9, timeout: 8000 })

  const box = (await banner(page, 2).boundingBox())!
  await drag(page, [box.x + 200, box.y + 60], -180)
  await expect(banner(page, 3)).toBeInViewport({ ratio: 0.9 })
  await expect(apply(page)).toBeVisible()

  await banner(page, 3).click()
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Choose what fits' })).toBeVisible()
  await button(page, 'Close').click()

  // This one only warns of something.
  await expect(banner(page, 4)).toBeInViewport({ ratio: 0.9, timeout: 8000 })
  await banner(page, 4).click()
  await expect(apply(page)).toBeVisible()
  await expect(banner(page, 2)).toBeInViewport({ ratio: 0.9, timeout: 15_000 })
  await banner(page, 2).click()
  await expect(heading(page, 'Members get members')).toBeVisible()
})

test('without banners the home screen keeps its shape, and asks again when somebody comes back', async ({
  page,
  request,
}) => {
  const deviceId = randomUUID()
  const path = '/ovfmobilegateway/media/getMediaJson'
  await request.post('/test/switches', { data: { path, device: deviceId, times: 1, status: 500 } })
  await start(page, { deviceId })
  await expect(heading(page, 'Promotions')).toBeVisible()
  await expect(banner(page, 1)).toBeHidden()
  const place = await apply(page).boundingBox()

  await button(page, 'Notifications').click()
  await button(page, 'Back').first().click()
  await expect(banner(page, 1)).toBeInViewport()
  expect(await apply(page).boundingBox()).toEqual(place)
})

test('the tag leads into the account area when it is pressed or pulled out', async ({ page }) => {
  await start(page)
  const tag = button(page, 'Zolva account')
  const box = (await tag.boundingBox())!
  const hand: [number, number] = [box.x + 20, box.y + 100]
  await test.step('a short pull, one to the wrong side and one that stops are not enough', async () => {
    for (const [by, pause] of [[-60, 0], [40, 0], [-150, 200]] as const) {
      await drag(page, hand, by, pause)
      await expect.poll(async () => (await tag.boundingBox())?.x).toBeCloseTo(box.x, 0)
    }
  })
  await drag(page, hand, -200)
  await expect(heading(page, 'ZolvaLanding')).toBeVisible()
  await button(page, 'Back to Home').click()
  await tag.click()
  await expect(heading(page, 'ZolvaLanding')).toBeVisible()
})

test('the menu opens from its button, and from the edge of the screen', async ({ page }) => {
  await start(page)
  const entry = button(page, 'Document Submission')
  await button(page, 'Menu').click()
  await expect(entry).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(entry).toBeHidden()
  await drag(page, [380, 200], -60)
  await expect(entry).toBeVisible()
})

test('a link can leave a message, which shows once and dials nothing', async ({ page }) => {
  const message = 'Call 61234567 now'
  await start(page, { link: `tallyra://swa/HomeScreen/${encodeURIComponent(message)}` })
  await expect(page.getByText(message)).toBeVisible()
  await expect(page.getByRole('link', { name: /6123/ })).toHaveCount(0)
  await button(page, 'OK').click()
  await button(page, 'Notifications').click()
  await button(page, 'Back').first().click()
  await expect(apply(page)).toBeVisible()
  await expect(page.getByText(message)).toBeHidden()
})

test('a message about the account asks for the login first, and is forgotten when nobody logs in', async ({ page }) => {
  await start(page)
  await apply(page).click()
  await page.evaluate(() => phone.tapMessage({ data: { ovfScreen: 'ZolvaTransaction' } }))
  await expect(heading(page, 'Account Login')).toBeVisible()
  await button(page, 'Close').first().click()
  await expect(heading(page, 'ZolvaLanding')).toBeVisible()
  await button(page, 'Back to Home').click()
  await expect(apply(page)).toBeVisible()
})
