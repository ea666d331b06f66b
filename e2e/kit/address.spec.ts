import { expect, test, type Page } from '../testing/journey'

const LOOKUP = '**/address-lookup/lookup?*'

async function search(page: Page, place = 'Home') {
  await page.goto('/kit/address?lang=en')
  const sample = page.getByRole('region', { name: place, exact: true })
  await sample.getByRole('button', { name: 'Search Your Address' }).click()
  return { sample, box: page.getByRole('searchbox'), found: page.getByTestId('address-suggestion-content-item') }
}

test('a picked address fills the fields, its number apart from its street', async ({ page }) => {
  const { sample, box, found } = await search(page)
  // The keyboard comes up by itself.
  await expect(box).toBeFocused()
  // In one go: whatever is found after a part of it would make way for the next.
  await page.keyboard.insertText('lotus pond house coral')
  await found.filter({ hasText: '9 - 13 CORAL STREET (蓮池樓' }).click()
  await expect(box).toBeHidden()
  await expect(sample.getByLabel('Estate/ Garden')).toHaveValue('LOTUS POND HOUSE')
  await expect(sample.getByLabel('Block/ Tower')).toHaveValue('')
  await expect(sample.getByLabel('Street/ Road No.')).toHaveValue('9')
  await expect(sample.getByLabel('Street/ Road', { exact: true })).toHaveValue('CORAL STREET')
})

test('who finds nothing goes on by hand with what was typed', async ({ page }) => {
  const { sample, box } = await search(page, 'Office')
  await expect(page.getByText('E.g. ORVANE FINANCE CENTRE')).toBeVisible()
  const byHand = page.getByRole('button', { name: 'No matched results, click here to enter manually' })
  await box.fill('Nowhere Tower')
  await byHand.click()
  await expect(sample.getByLabel('Estate/ Garden')).toHaveValue('Nowhere Tower')

  // The lender's records take no Chinese.
  await sample.getByRole('button', { name: 'Search Your Address' }).click()
  await box.fill('無此大廈')
  await byHand.click()
  await expect(sample.getByLabel('Estate/ Garden')).toHaveValue('')
})

test('a late answer to an earlier text changes nothing', async ({ page }) => {
  let answerFirst = () => {}
  const isHeld = new Promise<void>(resolve => (answerFirst = resolve))
  await page.route(LOOKUP, async route => {
    if (route.request().url().includes('willow')) await isHeld
    await route.continue().catch(() => undefined)
  })
  const { box, found } = await search(page)
  await box.fill('willow')
  await box.fill('lotus')
  await expect(found.first()).toContainText('LOTUS')
  answerFirst()
  await page.getByRole('button', { name: 'Clear' }).click()
  await expect(found).toHaveCount(0)
  await box.fill('orchid')
  await expect(found.first()).toContainText('ORCHID')
})

test('a failed search says so and can be tried again', async ({ page }) => {
  await page.route(LOOKUP, route => route.abort())
  const { box, found } = await search(page)
  await box.fill('lotus')
  await expect(page.getByRole('alert')).toHaveText('The system is busy, please try again.')
  await expect(page.getByRole('button', { name: 'Enter manually' })).toBeVisible()
  await page.unroute(LOOKUP)
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(found.first()).toContainText('LOTUS')
})
