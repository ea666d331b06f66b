import { deriveReferralCode } from '../gateway/referral'
import { setFromDeepLink } from '../src/core/mgmSlice'
import {
  button,
  expect,
  heading,
  openScreen,
  waitForHome,
  waitForTransition,
  test,
  type Page,
} from './testing/fixtures'

const FRIENDS_CODE = deriveReferralCode('A123456-3')
const FRIENDS_LINK = `https://www.tallyra.example/en/mgm/x/${FRIENDS_CODE}`

const acceptButton = (page: Page) => button(page, 'I read & accept')

async function readTerms(page: Page) {
  await expect(page.getByText('Scroll down to read')).toBeVisible()
  await expect(acceptButton(page)).toHaveCount(0)
  await page.getByRole('button', { name: /^1\./ }).hover()
  await page.mouse.move(150, 500)
  // The section bar adds each section when it is scrolled into view. Pressing the last section scrolls to the end.
  await page.mouse.wheel(0, 500)
  await page.getByRole('button', { name: /^2\./ }).click()
  await page.mouse.wheel(0, 5000)
  await expect(acceptButton(page)).toBeVisible()
}

test('opens the first step after the tutorial and once the terms were read to the end', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await button(page, 'APPLY NOW').click()
  await expect(page.getByText('Step 2/3')).toBeVisible()
  await expect(button(page, 'Close')).toBeInViewport()
  await button(page, 'Close').click()
  await button(page, 'Not now').click()
  await button(page, 'Start').click()
  await readTerms(page)
  await acceptButton(page).click()
  await expect(heading(page, 'How to contact you?')).toBeVisible()
})

for (const [pointer, hasTouch] of [
  ['by mouse', false],
  ['by touch', true],
] as const) {
  test.describe(`${pointer}`, () => {
    test.use({ hasTouch })

    test('acts on the button that was pressed first, although the popup was still sliding in', async ({
      page,
      start,
    }) => {
      await page.clock.install()
      await start()
      await waitForHome(page)
      await button(page, 'APPLY NOW').click()
      await expect(button(page, 'Close')).toBeInViewport()
      await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000))
      await button(page, 'Close').press('Enter')
      const stayButton = button(page, 'Not now')
      await expect(async () => {
        await page.clock.runFor(16)
        await expect(stayButton).toBeInViewport({ ratio: 0.9, timeout: 1 })
      }).toPass({ intervals: [0] })

      const { x, y } = (await stayButton.boundingBox())!
      const point = { x: x + 100, y: y + 25 }
      const session = await page.context().newCDPSession(page)
      const dispatch = (type: 'Pressed' | 'Released') =>
        hasTouch
          ? session.send('Input.dispatchTouchEvent', {
              type: type === 'Pressed' ? 'touchStart' : 'touchEnd',
              touchPoints: type === 'Pressed' ? [point] : [],
            })
          : session.send('Input.dispatchMouseEvent', { type: `mouse${type}`, ...point, button: 'left', clickCount: 1 })
      await dispatch('Pressed')
      // Waits until the button that quits has moved under the finger and would accept a press.
      await page.clock.runFor(2000)
      expect((await stayButton.boundingBox())!.y).toBeLessThan(y - 25)
      await dispatch('Released')
      await page.clock.resume()
      await button(page, 'Start').click()
      await expect(page.getByText('Scroll down to read')).toBeVisible()
    })
  })
}

test.describe('by touch', () => {
  test.use({ hasTouch: true })

  test('ignores a touch that began while touches were blocked', async ({ page, start }) => {
    await start()
    await waitForHome(page)
    await button(page, 'APPLY NOW').click()
    await waitForTransition(page)
    const { x, y, width, height } = (await button(page, 'Close').boundingBox())!
    const session = await page.context().newCDPSession(page)
    const touchBlocker = page.locator('#held-touches')
    const visible = { visibility: 'visible' }
    await touchBlocker.evaluate((layer, visible) => void layer.animate([visible, visible], 1e6), visible)
    const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
    await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
    await touchBlocker.evaluate(layer => layer.getAnimations().forEach(animation => animation.cancel()))
    await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
    await button(page, 'Start').click({ timeout: 15_000 })
    await expect(page.getByText('Scroll down to read')).toBeVisible()
  })
})

test("fills in the referral code of a friend's link, checks it and lets the applicant skip it", async ({
  page,
  start,
}) => {
  const code = deriveReferralCode('A123456-3')
  await start()
  await waitForHome(page)
  await page.evaluate(link => phone.openLink(link), `https://www.tallyra.example/en/mgm/x/${code}`)
  await button(page, 'Start').click()
  await readTerms(page)
  await acceptButton(page).click()

  const field = page.getByLabel(/friend.s code/)
  await expect(field).toHaveValue(code)
  await field.fill('NOBODY')
  await button(page, 'Continue').click()
  await expect(page.getByText('Your code is invalid')).toBeVisible()
  await button(page, 'Skip “Members Get Members” Offer').click()
  await expect(heading(page, 'How to contact you?')).toBeVisible()
})

test('keeps the current step open when a deferred deep link arrives, and sends its referral code', async ({
  page,
  lender,
  start,
  resumeAt,
}) => {
  await start()
  await waitForHome(page)
  await resumeAt('EmploymentInfo')
  const employer = page.getByLabel('Name of Employer/ Company')
  await employer.fill('Harbour Services')
  await page.evaluate(link => phone.openAttributionLink(link), FRIENDS_LINK)
  await expect(employer).toHaveValue('Harbour Services')
  await page.getByLabel('Office Phone No.').fill('21234567')
  await button(page, 'Continue').click()
  await expect(page.getByText(FRIENDS_CODE)).toBeVisible()
  await button(page, 'Confirm and Submit').click()
  await expect(page.getByText('Application received', { exact: true })).toBeVisible()
  const sent = (await lender.getCalls()).filter(({ path }) => path.endsWith('applyIdv')).at(-1)
  expect(sent?.parts).toMatchObject([{ value: { loanApplicationRequest: { mgmCrn: FRIENDS_CODE } } }])
})

test('asks for the referral code first on tablets too', async ({ page, start }) => {
  await start({ device: 'ios-tablet' })
  await waitForHome(page)
  await page.evaluate(link => phone.openLink(link), 'https://www.tallyra.example/en/mgm/x/FRIEND')
  await expect(page.getByLabel(/friend.s code/)).toHaveValue('FRIEND')
})

test('lets the applicant change and remove the referral code from the preview', async ({ page, start, resumeAt }) => {
  const code = deriveReferralCode('A123456-3')
  await start()
  await waitForHome(page)
  await resumeAt('Preview')
  await page.evaluate(action => phone.takeShortcut({ actions: [action], screen: 'Preview' }), setFromDeepLink(true))
  const edit = page.getByRole('button', { name: /Members-Get-Members/ })
  const field = page.getByLabel(/friend.s code/)
  const save = button(page, 'Save')

  await edit.click()
  // The edit button ignores a second press for one second, so the test types slowly.
  await field.pressSequentially('NOBODY', { delay: 100 })
  await expect(save).toBeDisabled()
  await field.blur()
  await expect(page.getByText('Your code is invalid')).toBeVisible()
  await expect(save).toBeDisabled()
  await field.fill(code)
  await field.blur()
  await save.click()
  await expect(page.getByText(code)).toBeVisible()

  await edit.click()
  await field.fill('ANOTHER')
  await expect(save).toBeDisabled()
  await field.fill('')
  await save.click()
  await expect(page.getByText(code)).toBeHidden()
})

test('lets the applicant continue without an identity check when its service is unavailable', async ({
  page,
  start,
  lender,
}) => {
  await start({ installedApps: [] })
  await waitForHome(page)
  await lender.changeAnswer('api/idv/healthCheck', { body: { status: { status: 200 }, data: false } })
  await openScreen(page, 'TnC')
  await button(page, 'Skip Identity Verification').click()
  await expect(heading(page, 'How to contact you?')).toBeVisible()
  await expect(heading(page, 'Terms & Conditions')).toHaveCount(0)
})
