/*
 * Checks what carries the screens of the kit: text sizes, headers, scrolling to an error, and
 * carousels. Samples that are screens of their own are opened through the link in their region,
 * while the carousels are used right on the page. One carousel is moved by mouse and button in
 * real time, the other by a simulated clock.
 */
import { expect, test, type Page } from '../testing/fixtures'

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const open = async (page: Page, name: string) => {
  await page.goto('/kit/frame?lang=en')
  await sample(page, name).getByRole('link').click()
}

test('texts grow with the screen, and Chinese texts are two points larger', async ({ page }) => {
  const look = (name: string) =>
    sample(page, name)
      .getByText('HK$ 50,000')
      .evaluate(text => {
        const { fontFamily, fontSize, lineHeight } = getComputedStyle(text)
        // Browsers may put the family name in quotation marks, so they are removed before
        // comparing.
        return [fontFamily.replaceAll('"', ''), fontSize, lineHeight]
      })
  // The sizes depend on the screen, so it is fixed before the page loads.
  await page.setViewportSize({ width: 375, height: 667 })
  await page.goto('/kit/text?lang=en')
  expect(await look('Plain')).toEqual(['Lato-Regular', '14px', '21px'])
  await page.getByRole('button', { name: '中文' }).click()
  expect(await look('Plain')).toEqual(['Lato-Regular', '16px', '24px'])
  // The line height is 1.5 times the font size in all three results: 14 gives 21, 16 gives 24, and
  // 26 gives 39.
  expect(await look('Half as large again')).toEqual(['Lato-Regular', '26px', '39px'])
})

test('the header has a Back button only if there is a screen to go back to', async ({ page }) => {
  await open(page, 'Container')
  const back = page.getByRole('button', { name: 'Back' })
  await expect(page.getByRole('heading', { name: 'Loan Request' })).toBeVisible()
  // Must come after the heading has appeared, since a page that isn't drawn yet has no Back button
  // either.
  await expect(back).toHaveCount(0)

  await page.getByRole('button', { name: 'Open the second screen' }).click()
  await expect(page.getByRole('heading', { name: 'The second screen' })).toBeVisible()
  await back.click()
  await expect(page.getByRole('heading', { name: 'The second screen' })).toHaveCount(0)
  await expect(page.getByRole('heading', { name: 'Loan Request' })).toBeVisible()
})

test('a screen can add buttons to the header', async ({ page }) => {
  await open(page, 'Header with actions')
  await expect(page.getByRole('button', { name: 'Back' })).toBeVisible()
  await expect(page.getByRole('button', { name: 'Setting' })).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  // The question mark has to follow the path directly, so the address of a screen below it would
  // not match.
  await expect(page).toHaveURL(/kit\/frame\?/)
})

test('the form scrolls to its first invalid field', async ({ page }) => {
  await open(page, 'Fields in error')
  await page.getByRole('button', { name: 'Submit' }).click()
  await expect(page.getByText('Field 0 is wrong.')).toBeInViewport()
  // Shows that the form stopped at the first error, and that the second isn't in view as well.
  await expect(page.getByText('Field 1 is wrong.')).not.toBeInViewport()
})

test('the carousel can be dragged, one page at a time, and stops at its ends', async ({ page }) => {
  await page.goto('/kit/frame?lang=en')
  const carousel = sample(page, 'Carousel')
  async function drag(by: number) {
    // The drag starts at the corner of the first page's text and goes halfway, then all the way.
    // The two pixels downwards imitate a finger that doesn't move quite level.
    const { x, y } = (await carousel.getByText('Page 1').boundingBox())!
    await page.mouse.move(x, y)
    await page.mouse.down()
    await page.mouse.move(x + by / 2, y + 2)
    await page.mouse.move(x + by, y + 2)
    await page.mouse.up()
  }
  await carousel.scrollIntoViewIfNeeded()
  // Dragging to the right on the first page asks for a page before it, so nothing may change.
  await drag(60)
  await expect(carousel.getByText('Shown: 1')).toBeVisible()
  await drag(-60)
  await expect(carousel.getByText('Shown: 2')).toBeVisible()
  // The last press comes when page 4 is already shown, and has to leave it there.
  for (const shown of [3, 4, 4]) {
    await carousel.getByRole('button', { name: 'On' }).click()
    await expect(carousel.getByText(`Shown: ${shown}`)).toBeVisible()
  }
})

test('a looping carousel moves on automatically and starts again', async ({ page }) => {
  // The clock is replaced before the page loads, so that the timers of the carousel use it from
  // the start.
  await page.clock.install()
  await page.goto('/kit/frame?lang=en')
  const carousel = sample(page, 'Carousel, in a loop')
  await page.clock.pauseAt(Date.now() + 60_000)
  await carousel.getByRole('button', { name: 'On' }).click()
  await page.clock.runFor(500)
  // Which page is shown by now is read and not assumed, because the carousel may have moved on
  // before the clock stopped.
  const first = Number((await carousel.getByText('Shown: ').textContent())!.slice(-1))
  for (const turn of [1, 2, 3, 4]) {
    await page.clock.runFor(1850)
    // Counts in a circle from 1 to 4: starting at page 3, the first turn gives 4 and the second
    // gives (4 % 4) + 1 = 1.
    await expect(carousel.getByText(`Shown: ${((first - 1 + turn) % 4) + 1}`)).toBeVisible()
  }
})
