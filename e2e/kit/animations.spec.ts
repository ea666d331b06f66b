import { expect, test, type Page } from '../testing/fixtures'

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const picture = (page: Page, name: string) => sample(page, name).locator('svg').first()

/** Returns whether anything in the picture moves within a quarter of a second. */
async function isMoving(page: Page, name: string) {
  const look = () => picture(page, name).evaluate(svg => svg.outerHTML)
  const before = await look()
  await page.waitForTimeout(250)
  return before !== (await look())
}

test('an animation plays automatically, and pauses while it is off the screen', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 400 })
  await page.goto('/kit/animations?lang=en')
  await expect.poll(() => isMoving(page, 'By itself')).toBe(true)
  await sample(page, 'Full-screen transition').scrollIntoViewIfNeeded()
  await expect.poll(() => isMoving(page, 'By itself')).toBe(false)
  await sample(page, 'By itself').scrollIntoViewIfNeeded()
  await expect.poll(() => isMoving(page, 'By itself')).toBe(true)
})

test('with reduced motion, animations stand still, and still report their end', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.goto('/kit/animations?lang=en')
  await expect(picture(page, 'By itself')).toBeVisible()
  expect(await isMoving(page, 'By itself')).toBe(false)
  await sample(page, 'Once').getByRole('button', { name: 'Play' }).click()
  await expect(sample(page, 'Once').getByText('Ended: 1')).toBeVisible()
})

test('an animation reports its end once and can be repeated; a loop that is turned off finishes its cycle', async ({
  page,
}) => {
  await page.goto('/kit/animations?lang=en')
  const once = sample(page, 'Once')
  await expect(picture(page, 'Once')).toBeVisible()
  expect(await isMoving(page, 'Once')).toBe(false)
  await once.getByRole('button', { name: 'Play' }).click()
  await expect(once.getByText('Ended: 1')).toBeVisible()
  await page.waitForTimeout(300)
  await once.getByRole('button', { name: 'Play' }).click()
  await expect(once.getByText('Ended: 2')).toBeVisible()

  const loop = sample(page, 'A loop that ends')
  await loop.getByRole('button', { name: 'End the loop' }).click()
  await expect(loop.getByText('Ended: 1')).toBeVisible()
  expect(await isMoving(page, 'A loop that ends')).toBe(false)
})

test('an animation reports its end even if the player can’t be loaded', async ({ page }) => {
  await page.route(/lottie/, route => route.abort())
  await page.goto('/kit/animations?lang=en')
  await sample(page, 'Once').getByRole('button', { name: 'Play' }).click()
  await expect(sample(page, 'Once').getByText('Ended: 1')).toBeVisible()
})

test('an animation follows the value that controls it', async ({ page }) => {
  await page.goto('/kit/animations?lang=en')
  await expect(picture(page, 'Driven')).toBeVisible()
  expect(await isMoving(page, 'Driven')).toBe(false)
  // The page itself counts the changes. On a busy machine the animation may end before the test looks.
  const steps = await picture(page, 'Driven').evaluateHandle(svg => {
    const seen = new Set<string>()
    new MutationObserver(() => seen.add(svg.outerHTML)).observe(svg, {
      attributes: true,
      childList: true,
      subtree: true,
    })
    return seen
  })
  await sample(page, 'Driven').getByRole('button', { name: 'To the end' }).click()
  await expect.poll(() => steps.evaluate(seen => seen.size)).toBeGreaterThan(2)
})
