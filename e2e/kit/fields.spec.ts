/*
 * Drives the selection lists, the e-mail field and the address search as a user would. Each test
 * starts on a freshly loaded English page and enters its sample through the region of that name.
 * The options are radio buttons that are looked up on the whole page, while results are read back
 * inside the region. Later steps depend on earlier ones, since one list leads to the next.
 */
import { selectFromLists, expect, tapRepeatedly, test, type Page } from '../testing/fixtures'

const region = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const row = (page: Page, name: string) => page.getByRole('radio', { name, exact: true })

test.beforeEach(({ page }) => page.goto('/kit/fields?lang=en'))

test('an occupation is selected in three steps, and a slow double tap selects once', async ({ page }) => {
  const field = region(page, 'Occupation')
  await field.getByRole('button').click()
  // If the second tap also chose a row of the list that follows, the row clicked further down
  // would no longer be there.
  await tapRepeatedly(page, row(page, 'Aviation & Airport'), { times: 2, gap: 350 })
  await expect(page.getByRole('heading', { name: 'Occupation', exact: true })).toBeVisible()
  await page.getByPlaceholder('Search Occupation').fill('Office')
  await row(page, 'Administration & Office Staff').click()
  await test.step('two quick taps on Back return to the first list', async () => {
    const back = page.getByRole('button', { name: 'Back' })
    // Waits until one Back button is left, because a locator that matches two doesn't tell which
    // one to tap.
    await expect(back).toHaveCount(1)
    await tapRepeatedly(page, back, { times: 2, gap: 600 })
    // Choosing from the first list again only works if both taps counted: one step back from the
    // third list would end at the second.
    await selectFromLists(page, 'Aviation & Airport', 'Administration & Office Staff')
  })
  await selectFromLists(page, 'Administration Manager')
  await expect(field.getByText('Aviation & Airport - Administration & Office Staff')).toBeVisible()

  await field.getByRole('button').click()
  await expect(row(page, 'Aviation & Airport')).toBeChecked()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('radio')).toHaveCount(0)
})

test('the next list can be touched as soon as it is in place', async ({ page }) => {
  await region(page, 'Occupation').getByRole('button').click()
  const industry = row(page, 'Aviation & Airport')
  // A trial click waits until the row is visible, at rest and able to receive a click, but doesn't
  // click it. So the measurement starts from a settled list.
  await industry.click({ trial: true })
  // Measured by the page itself, because a busy machine is slower than any user.
  const touched = await industry.evaluate(async chosen => {
    // The place is taken before the click, because the row may be gone afterwards.
    const { x, y } = chosen.getBoundingClientRect()
    const drawn = () => new Promise(requestAnimationFrame)
    chosen.dispatchEvent(new MouseEvent('click', { bubbles: true }))
    await drawn()
    await drawn()
    await new Promise(resolve => setTimeout(resolve, 400))
    await drawn()
    // Finds what lies on top where the chosen row was. If the old list or a cover were still
    // there, the label would not be that of the next list.
    return document.elementFromPoint(x + 20, y + 20)?.closest('[role=radiogroup]')?.ariaLabel
  })
  expect(touched).toBe('Occupation')
})

test('the domain of an e-mail address is suggested', async ({ page }) => {
  const field = region(page, 'E-mail address')
  const email = field.getByRole('textbox')
  // The space is dropped while the rest is kept. The suggestion then replaces what follows the @,
  // so "hot" becomes "hotmail.com" and not "hothotmail.com".
  await email.fill('mei ling@hot')
  await expect(email).toHaveValue('meiling@hot')
  await field.getByRole('button', { name: 'hotmail.com' }).click()
  await expect(email).toHaveValue('meiling@hotmail.com')
  await expect(field.getByRole('button', { name: 'hotmail.com' })).toBeHidden()
})

test('after an address is selected, its district and room can be entered', async ({ page }) => {
  const field = region(page, 'Address')
  await field.getByRole('button').first().click()
  await page.getByPlaceholder('Search by Estate/Block').fill('Willow')
  await page.getByRole('radio').first().click()
  await expect(page.getByRole('heading', { name: 'District', exact: true })).toBeVisible()
  await page.getByRole('radio').first().click()
  // The district is the last list. Choosing from it moves the focus on to the room, so the user
  // can type at once.
  await expect(field.getByLabel('Flat/ Room')).toBeFocused()
  await expect(field.getByText('WILLOW TOWER, 15 LANTERN ROAD')).toBeVisible()
})
