import { expect, test, type Page } from '../testing/fixtures'

const LOOKUP = '**/address-lookup/lookup?*'

async function openSearch(page: Page, place = 'Home') {
  await page.goto('/kit/address?lang=en')
  const sample = page.getByRole('region', { name: place, exact: true })
  await sample.getByRole('button', { name: 'Search Your Address' }).click()
  return { sample, box: page.getByRole('searchbox'), results: page.getByTestId('address-suggestion-content-item') }
}

test('a selected address fills the fields, with the street number in a field of its own', async ({ page }) => {
  const { sample, box, results } = await openSearch(page)
  // The keyboard opens by itself.
  await expect(box).toBeFocused()
  // In one go, because a longer text would replace the results of a shorter one.
  await page.keyboard.insertText('lotus pond house coral')
  await results.filter({ hasText: '9 - 13 CORAL STREET (蓮池樓' }).click()
  await expect(box).toBeHidden()
  await expect(sample.getByLabel('Estate/ Garden')).toHaveValue('LOTUS POND HOUSE')
  await expect(sample.getByLabel('Block/ Tower')).toHaveValue('')
  await expect(sample.getByLabel('Street/ Road No.')).toHaveValue('9')
  await expect(sample.getByLabel('Street/ Road', { exact: true })).toHaveValue('CORAL STREET')
})

test('if a search finds nothing, the typed text can be entered as the address', async ({ page }) => {
  const { sample, box } = await openSearch(page, 'Office')
  await expect(page.getByText('E.g. ORVANE FINANCE CENTRE')).toBeVisible()
  const byHand = page.getByRole('button', { name: 'No matched results, click here to enter manually' })
  await box.fill('Nowhere Tower')
  await byHand.click()
  await expect(sample.getByLabel('Estate/ Garden')).toHaveValue('Nowhere Tower')

  // The lender only stores addresses in English.
  await sample.getByRole('button', { name: 'Search Your Address' }).click()
  await box.fill('無此大廈')
  await byHand.click()
  await expect(sample.getByLabel('Estate/ Garden')).toHaveValue('')
})

test('a late response to an earlier search is ignored', async ({ page }) => {
  let answerFirst = () => {}
  const isHeld = new Promise<void>(resolve => (answerFirst = resolve))
  await page.route(LOOKUP, async route => {
    if (route.request().url().includes('willow')) await isHeld
    await route.continue().catch(() => undefined)
  })
  const { box, results } = await openSearch(page)
  await box.fill('willow')
  await box.fill('lotus')
  await expect(results.first()).toContainText('LOTUS')
  answerFirst()
  await page.getByRole('button', { name: 'Clear' }).click()
  await expect(results).toHaveCount(0)
  await box.fill('orchid')
  await expect(results.first()).toContainText('ORCHID')
})

test('a failed search shows an error and can be repeated', async ({ page }) => {
  await page.route(LOOKUP, route => route.abort())
  const { box, results } = await openSearch(page)
  await box.fill('lotus')
  await expect(page.getByRole('alert')).toHaveText('The system is busy, please try again.')
  await expect(page.getByRole('button', { name: 'Enter manually' })).toBeVisible()
  await page.unroute(LOOKUP)
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(results.first()).toContainText('LOTUS')
})
