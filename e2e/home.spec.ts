import { BANNERS, getBannerText } from '../gateway/content/banners'
import { PASSWORD } from '../gateway/content/people'
import { successReply } from '../gateway/apiFormat'
import {
  button,
  expect,
  heading,
  getHomeButton,
  waitForHome,
  openScreenByNotification,
  test,
  type Page,
} from './testing/fixtures'

const MEDIA = 'media/getMediaJson'
const banner = (page: Page, number: number) => button(page, getBannerText(BANNERS[`HOME_BANNER_${number}`]!.en)).first()
const applyButton = (page: Page) => button(page, 'APPLY NOW')

/** Drags by this many pixels. With `pause`, the pointer rests for so many milliseconds before it is released. */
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
  ['ios-phone', 'Step 1/3'],
  ['android-tablet', 'How to contact you?'],
] as const) {
  test(`starts an application with "${step}" on this device: ${device}`, async ({ page, start }) => {
    await start({ device })
    await applyButton(page).click()
    await expect(page.getByText(step)).toBeVisible()
  })
}

test('changes the banners by itself, lets the user drag them, and opens what they advertise', async ({
  page,
  start,
}) => {
  await start()
  await waitForHome(page)
  await expect(banner(page, 1)).toBeInViewport({ ratio: 0.9 })
  await expect(banner(page, 2)).toBeInViewport({ ratio: 0.9 })

  const box = (await banner(page, 2).boundingBox())!
  await drag(page, [box.x + 200, box.y + 60], -180)
  await expect(banner(page, 3)).toBeInViewport({ ratio: 0.9 })
  await banner(page, 3).click()
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Choose what fits' })).toBeVisible()
  await button(page, 'Close').click()

  // This banner has no link.
  await expect(banner(page, 4)).toBeInViewport({ ratio: 0.9 })
  await banner(page, 4).click()
  await expect(applyButton(page)).toBeVisible()
  await expect(banner(page, 2)).toBeInViewport({ ratio: 0.9 })
  await banner(page, 2).click()
  await expect(heading(page, 'Members get members')).toBeVisible()
})

test('changes the banners by itself after a switch from a language that has only one', async ({
  page,
  start,
  lender,
}) => {
  const pictures = (language: string, ...numbers: number[]) =>
    Object.fromEntries(numbers.map(n => [`HOME_BANNER_${n}@JPG`, `/banners/1/${language}/HOME_BANNER_${n}.png`]))
  await lender.changeAnswer(MEDIA, { body: successReply({ EN: pictures('en', 1), ZH_HK: pictures('zh_hk', 1, 2) }) })
  await start()
  await expect(banner(page, 1)).toBeInViewport({ ratio: 0.9 })
  await button(page, 'Menu').click()
  await button(page, 'Language').click()
  await page.getByRole('radio', { name: '中文' }).click()
  await expect(button(page, getBannerText(BANNERS.HOME_BANNER_2!.tc)).first()).toBeInViewport({ ratio: 0.9 })
})

test('moves the focus through the banners by keyboard, and keeps the focused one in view', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await expect(banner(page, 1)).toBeInViewport({ ratio: 0.9 })
  await applyButton(page).focus()
  for (const number of [1, 2, 3]) {
    await page.keyboard.press('Tab')
    await expect(banner(page, number)).toBeFocused()
    await expect(banner(page, number)).toBeInViewport({ ratio: 0.9 })
  }
  await page.keyboard.press('Enter')
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Choose what fits' })).toBeVisible()
})

test('keeps the layout of home without banners, and requests them again when home reopens', async ({
  page,
  start,
  lender,
}) => {
  await lender.changeAnswer(MEDIA, { status: 500 })
  await start()
  await waitForHome(page)
  await expect(heading(page, 'Promotions')).toBeVisible()
  await expect(banner(page, 1)).toBeHidden()
  const place = await applyButton(page).boundingBox()

  await lender.resetChanges()
  await button(page, 'Notifications').click()
  await button(page, 'Back').first().click()
  await expect(banner(page, 1)).toBeInViewport()
  await expect.poll(() => applyButton(page).boundingBox()).toEqual(place)
})

test('opens the account area when its tag is pressed or dragged far enough', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  const { x, y } = (await getHomeButton(page).boundingBox())!
  await test.step('ignores a drag that is too short, goes the wrong way or stops before the release', async () => {
    for (const [by, pause] of [
      [-60, 0],
      [40, 0],
      [-150, 200],
    ] as const) {
      await drag(page, [x + 45, y + 100], by, pause)
      await expect.poll(async () => (await getHomeButton(page).boundingBox())?.x).toBeCloseTo(x, 0)
    }
  })
  await drag(page, [x + 45, y + 100], -200)
  await expect(heading(page, 'Zolva Revolving Loan')).toBeVisible()
  await button(page, 'Back to Swiftapply').click()
  await getHomeButton(page).click()
  await expect(heading(page, 'Zolva Revolving Loan')).toBeVisible()
})

test('opens the menu by its button and by dragging from the edge of the screen', async ({ page, start }) => {
  await start()
  const entry = button(page, 'Document Submission')
  await button(page, 'Menu').click()
  await expect(entry).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(entry).toBeHidden()
  await drag(page, [380, 200], -60)
  await expect(entry).toBeVisible()
})

test('shows the text of a notification on home once, and makes no phone link of its numbers', async ({
  page,
  start,
}) => {
  const message = 'Call 61234567 now'
  await start()
  await waitForHome(page)
  const deeplink = `tallyra://swa/HomeScreen/${encodeURIComponent(message)}`
  await page.evaluate(link => phone.tapMessage({ data: { deeplink: link } }), deeplink)
  await expect(page.getByText(message)).toBeVisible()
  await expect(page.getByRole('link', { name: /6123/ })).toHaveCount(0)
  await button(page, 'OK').click()
  await button(page, 'Notifications').click()
  await button(page, 'Back').first().click()
  await waitForHome(page)
  await expect(page.getByText(message)).toBeHidden()
})

test('returns home when a visitor closes the login that a link has opened', async ({ page, start }) => {
  await start({ startLink: 'https://www.tallyra.example/en/zolva/detail/1' })
  await expect(heading(page, 'Account Login')).toBeVisible()
  await button(page, 'Close').first().click()
  await button(page, 'Back to Swiftapply').click()
  await waitForHome(page)
})

test('requires a login for a notification about the account, and drops it when the visitor closes the login', async ({
  page,
  start,
}) => {
  await start()
  await applyButton(page).click()
  await openScreenByNotification(page, 'ZolvaTransaction')
  await expect(heading(page, 'Account Login')).toBeVisible()
  await button(page, 'Close').first().click()
  await expect(heading(page, 'Zolva Revolving Loan')).toBeVisible()
  await button(page, 'Back to Swiftapply').click()
  await waitForHome(page)
})

test('opens the registration by a notification, and the security settings after a login', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await openScreenByNotification(page, 'ZolvaRegistration')
  await expect(heading(page, 'Zolva Account Registration')).toBeVisible()
  await openScreenByNotification(page, 'SecuritySetting')
  await expect(heading(page, 'Account Login')).toBeVisible()
  await page.getByLabel('Username', { exact: true }).fill('active')
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD)
  await button(page, 'LOGIN').click()
  await button(page, 'Not Now').click()
  await page.getByRole('button', { name: /remind me in 30 days/i }).click()
  await page.getByRole('button', { name: /^not now$/i }).click()
  await expect(heading(page, 'Security Settings')).toBeVisible()
})

test('scrolls home to the end of the banners on a tablet in landscape orientation', async ({ page, start }) => {
  await page.setViewportSize({ width: 1180, height: 820 })
  await start({ device: 'ios-tablet' })
  await waitForHome(page)
  await expect(banner(page, 1)).not.toBeInViewport({ ratio: 0.9 })
  await page.mouse.move(500, 500)
  await page.mouse.wheel(0, 600)
  await expect(banner(page, 1)).toBeInViewport({ ratio: 0.9 })
})
