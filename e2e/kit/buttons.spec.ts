import { expect, test, type Page } from '../testing/fixtures'

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })

test.beforeEach(async ({ page }) => {
  await page.clock.install()
  await page.goto('/kit/buttons?lang=en')
  await page.clock.pauseAt(Date.now() + 60_000)
})

/** Controls that are pressed at these times in milliseconds, and how often they have acted after each press. */
const presses: [name: string, moments: number[], done: number[]][] = [
  ['Button', [0, 300, 1100], [1, 1, 2]],
  ['SecondaryButton', [0, 300, 1100], [1, 1, 2]],
  ['TextButton', [0, 300, 1100], [1, 1, 2]],
  // In a sheet, presses that follow quickly count once, however long they go on.
  ['Button, quick presses in a sheet', [0, 150, 300, 600], [1, 1, 1, 2]],
  ['FloatButton', [0, 100, 400], [1, 1, 2]],
  ['DebouncedPressable', [0, 50, 150], [1, 1, 2]],
  ['Button, disabled', [0], [0]],
  ['FloatButton, disabled', [0], [0]],
]
for (const [name, moments, done] of presses) {
  test(`${name}: quick presses act once`, async ({ page }) => {
    const control = sample(page, name).getByRole('button')
    for (const [index, moment] of moments.entries()) {
      await page.clock.runFor(moment - (moments[index - 1] ?? 0))
      await control.dispatchEvent('click')
      await expect(sample(page, name).getByText(`Done: ${done[index]}`)).toBeVisible()
    }
  })
}

test('the keyboard reaches a button and presses it', async ({ page }) => {
  const button = sample(page, 'Button').getByRole('button', { name: 'Apply now' })
  await expect(button).toBeVisible()
  await page.keyboard.press('Tab')
  await page.keyboard.press('Tab')
  await page.keyboard.press('Tab')
  await expect(button).toBeFocused()
  await expect(button).not.toHaveCSS('outline-style', 'none')
  await page.keyboard.press('Enter')
  await expect(sample(page, 'Button').getByText('Done: 1')).toBeVisible()
  await page.clock.runFor(1000)
  await page.keyboard.press('Space')
  await expect(sample(page, 'Button').getByText('Done: 2')).toBeVisible()
})

test('an AnimatedLoadingButton acts after its animation, and blocks other buttons meanwhile', async ({ page }) => {
  const region = sample(page, 'AnimatedLoadingButton')
  const button = region.getByTestId('animatedLoadingButton')
  const full = (await button.boundingBox())!.width
  await button.click()
  await page.clock.runFor(600)
  expect((await button.boundingBox())!.width).toBe(48)

  const other = (await sample(page, 'AnimatedLoadingButton, not valid').getByRole('button').boundingBox())!
  await page.mouse.click(other.x + 20, other.y + 20)
  await page.keyboard.press('Enter')
  await page.clock.runFor(2000)
  await expect(page.getByTestId('tickIcon')).toBeVisible()
  await expect(region.getByText('Done: 0')).toBeVisible()

  await page.clock.runFor(3000)
  await expect(region.getByText('Done: 1')).toBeVisible()
  await expect(sample(page, 'AnimatedLoadingButton, not valid').getByText('Done: 0')).toBeVisible()
  expect((await button.boundingBox())!.width).toBe(full)
  await expect(page.getByRole('progressbar')).toHaveCount(0)
})

const outcomes = {
  'AnimatedLoadingButton, accepted': 'Outcome: next screen',
  'AnimatedLoadingButton, refused': 'Outcome: none',
  'AnimatedLoadingButton, switched on': 'Submissions: 1, outcome: result page',
  'AnimatedLoadingButton, switched back': 'Submissions: 1, outcome: none',
}
for (const [name, outcome] of Object.entries(outcomes)) {
  test(`${name}: submits once and can be pressed again`, async ({ page }) => {
    const button = sample(page, name).getByRole('button')
    await button.click()
    await page.clock.runFor(8000)
    await expect(sample(page, name).getByText(outcome)).toBeVisible()
    await expect(page.getByRole('progressbar')).toHaveCount(0)
    await expect(button).toHaveText(/submit/i)
  })
}

test('the button I Disagree asks for confirmation before it quits the application', async ({ page }) => {
  const question = page.getByRole('alertdialog', { name: 'Confirm to Quit?' })
  const disagree = sample(page, 'CTAButton').getByRole('button', { name: 'I Disagree' })
  await disagree.click()
  await page.clock.runFor(1000)
  await question.getByRole('button', { name: 'Not now' }).click()
  await page.clock.runFor(1000)
  await expect(question).toHaveCount(0)

  await disagree.click()
  await page.clock.runFor(1000)
  await question.getByRole('button', { name: 'Yes, I want to quit' }).click()
  await page.clock.runFor(1000)
  await expect(page.getByRole('heading', { name: 'Home' })).toBeVisible()
  await expect(question).toHaveCount(0)
})
