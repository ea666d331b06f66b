import { expect, test, type Locator, type Page } from '../testing/fixtures'

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const valueOf = (slider: Locator) => slider.getAttribute('aria-valuenow').then(Number)

async function middleOf(target: Locator) {
  const { x, y, width, height } = (await target.boundingBox())!
  return { x: x + width / 2, y: y + height / 2 }
}

type Point = { x: number; y: number }

const POINTERS = {
  async mouse(page: Page, [start, ...way]: Point[]) {
    await page.mouse.move(start!.x, start!.y)
    await page.mouse.down()
    for (const { x, y } of way) await page.mouse.move(x, y)
    await page.mouse.up()
  },
  async finger(page: Page, way: Point[]) {
    const browser = await page.context().newCDPSession(page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
      browser.send('Input.dispatchTouchEvent', { type, touchPoints })
    for (const [index, point] of way.entries()) await touch(index ? 'touchMove' : 'touchStart', [point])
    await touch('touchEnd', [])
  },
}
const line = (from: Point, dx: number, dy: number, steps = 15): Point[] =>
  Array.from({ length: steps + 1 }, (_, i) => ({ x: from.x + (dx * i) / steps, y: from.y + (dy * i) / steps }))

test.use({ hasTouch: true })
test.beforeEach(({ page }) => page.goto('/kit/sliders?lang=en'))

for (const [pointer, drag] of Object.entries(POINTERS)) {
  test(`a ${pointer} drags the coin over the arc, and no further than its end`, async ({ page }) => {
    const arc = sample(page, 'Circular slider')
    const coin = arc.getByRole('slider', { name: 'Amount' })
    await expect(coin).toHaveAttribute('aria-valuenow', '1')

    const start = await middleOf(coin)
    const overTheTop = Array.from({ length: 21 }, (_, i) => {
      const angle = (Math.PI * i) / 40
      return { x: start.x + 110 * (1 - Math.cos(angle)), y: start.y - 110 * Math.sin(angle) }
    })
    await drag(page, overTheTop)
    await expect(coin).toHaveAttribute('aria-valuenow', '65')
    await expect(arc.getByText('Completed: 65')).toBeVisible()

    await drag(page, line(await middleOf(coin), 120, 130))
    await expect(coin).toHaveAttribute('aria-valuenow', '129')
  })

  test(`a ${pointer} drags the bar through a long text`, async ({ page }) => {
    const section = sample(page, 'Scroll section')
    const bar = section.getByRole('slider', { name: 'Position in the text' })
    await section.scrollIntoViewIfNeeded()
    const { x, y } = (await bar.boundingBox())!
    const marker = { x: x + 22, y: y + 17 }

    await drag(page, line(marker, 0, 60))
    await expect(section.getByText('Not read yet')).toBeVisible()
    expect(await valueOf(bar)).toBeGreaterThan(100)

    await drag(page, line({ x: marker.x, y: marker.y + 60 }, 0, 400))
    await expect(section.getByText('40. The Borrower')).toBeInViewport()
    await expect(section.getByText('Read to the end')).toBeVisible()
    expect(await valueOf(bar)).toBe(Number(await bar.getAttribute('aria-valuemax')))

    await section.getByRole('button', { name: 'Next text' }).click()
    await expect(bar).toHaveAttribute('aria-valuenow', '0')
    await expect(section.getByText('1. The Borrower').first()).toBeInViewport()
  })
}

test('sliders support the same keys as those of the browser', async ({ page }) => {
  const coin = sample(page, 'Circular slider').getByRole('slider')
  await coin.focus()
  const values = { ArrowRight: 2, PageUp: 12, ArrowDown: 11, End: 129, Home: 1 }
  for (const [key, value] of Object.entries(values)) {
    await page.keyboard.press(key)
    await expect(coin).toHaveAttribute('aria-valuenow', String(value))
  }
  const bar = sample(page, 'Scroll section').getByRole('slider')
  await bar.focus()
  await page.keyboard.press('ArrowDown')
  await expect(sample(page, 'Scroll section').getByText('Not read yet')).toBeVisible()
  expect(await valueOf(bar)).toBeGreaterThan(0)
  await page.keyboard.press('End')
  await expect(sample(page, 'Scroll section').getByText('Read to the end')).toBeVisible()
})

test('swiping the text moves its bar; a text that fits has no bar', async ({ page }) => {
  const section = sample(page, 'Scroll section')
  await section.scrollIntoViewIfNeeded()
  const bar = section.getByRole('slider')
  await POINTERS.finger(page, line(await middleOf(section), 0, -120))
  await expect.poll(() => valueOf(bar)).toBeGreaterThan(50)
  await expect(sample(page, 'Scroll section, short text').getByRole('slider')).toHaveCount(0)
})
