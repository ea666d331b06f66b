/*
 * Exercises the ways to choose a value on /kit/pickers: sheets with options, long and searchable
 * lists, wheels and the phone's own date dialog. A test opens the page, keeps the region of one
 * sample and presses its field, then finds the sheet or wheel on the whole page and checks what
 * the field or the sample's values show afterwards. Pauses that depend on the app's pace use its
 * own TRANSITION_TIME and DEBOUNCE_TIME_FOR_DOUBLE_CLICK and so follow a change there. Raw mouse
 * and touch input gets its coordinates from middleOf and, unlike a locator's click, does not wait
 * for its target.
 */
import { TRANSITION_TIME, DEBOUNCE_TIME_FOR_DOUBLE_CLICK } from '../../src/core/tables/timeouts'
import { selectFromLists, expect, tapRepeatedly, test, type Locator, type Page } from '../testing/fixtures'

// Playwright refuses to tap in a browser context without touch.
test.use({ hasTouch: true })

const open = async (page: Page, name: string, query = 'lang=en') => {
  await page.goto(`/kit/pickers?${query}`)
  return page.getByRole('region', { name, exact: true })
}

const confirm = (page: Page) => page.getByRole('button', { name: 'Confirm' })

test('an option is selected in a sheet, and still selected when the sheet opens again', async ({ page }) => {
  const sample = await open(page, 'Seven options')
  const field = sample.getByRole('button', { name: 'Employment Status' })
  const sheet = page.getByRole('dialog', { name: 'Employment Status' })
  await field.click()
  await sheet.getByRole('radio', { name: 'Retired' }).click()
  await expect(sheet).toBeHidden()
  await expect(field).toHaveText('Retired')
  await expect(sample.getByTestId('values')).toHaveText('{"employmentStatus":"retired"}')

  await field.click()
  await expect(sheet.getByRole('radio', { name: 'Retired' })).toBeChecked()

  // Neither a press beside the sheet nor its Close button selects anything.
  await page.mouse.click(200, 60)
  await expect(sheet).toBeVisible()
  await sheet.getByRole('button', { name: 'Close' }).click()
  await expect(sheet).toBeHidden()
  await expect(field).toHaveText('Retired')
})

test('the second tap of a double tap does not reach what lies behind the sheet', async ({ page }) => {
  // With reduced motion the sheet disappears at once, and uncovers the field under the finger.
  await page.emulateMedia({ reducedMotion: 'reduce' })
  const field = (await open(page, 'Seven options')).getByRole('button', { name: 'Employment Status' })
  const sheet = page.getByRole('dialog', { name: 'Employment Status' })
  const option = sheet.getByRole('radio').first()
  await field.click()
  // The field ignores presses for one second after one.
  await page.waitForTimeout(DEBOUNCE_TIME_FOR_DOUBLE_CLICK)
  // Measured while the sheet is open, because the option has no place on the screen once the sheet
  // is gone.
  const { x, y } = await middleOf(option)
  // The first tap selects and closes. The second comes 100 ms later at the same place, where the
  // field now lies uncovered.
  await tapRepeatedly(page, option, { times: 2, gap: 100 })
  await expect(field).toHaveText('Employed (Full Time)')
  // Gives a wrongly opened sheet time to show up, and lets the field accept presses again for the
  // check below.
  await page.waitForTimeout(DEBOUNCE_TIME_FOR_DOUBLE_CLICK)
  await expect(sheet).toBeHidden()

  // Proves that the field does lie at this place. Without this, the sheet would also stay hidden
  // if the second tap had simply missed the field.
  await page.mouse.click(x, y)
  await expect(sheet).toBeVisible()
})

test('an option can be selected by keyboard alone', async ({ page }) => {
  const sample = await open(page, 'Seven options')
  const field = sample.getByRole('button', { name: 'Employment Status' })
  await field.focus()
  await page.keyboard.press('Enter')
  await expect(page.getByRole('radio').first()).toBeVisible()
  // Nothing is chosen yet, so the first arrow key goes to the first option, Full Time, and the
  // second to Part Time.
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('Enter')
  await expect(field).toHaveText('Employed (Part Time)')

  const reopen = async () => {
    // While it closes, the sheet still takes the keys.
    await expect(page.getByRole('radio').first()).toBeHidden()
    await page.waitForTimeout(TRANSITION_TIME)
    // Nothing is focused by the test here: the key only works because closing the sheet gave the
    // focus back to the field.
    await page.keyboard.press('Enter')
    await expect(page.getByRole('radio').first()).toBeVisible()
  }
  await reopen()
  // The first arrow key focuses the chosen option.
  await page.keyboard.press('ArrowUp')
  // From the chosen Part Time, this one moves up to Full Time.
  await page.keyboard.press('ArrowUp')
  await page.keyboard.press('Space')
  await expect(field).toHaveText('Employed (Full Time)')

  await reopen()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('radio').first()).toBeHidden()
  await expect(field).toBeFocused()
})

test('a long list opens at the selected option and renders only rows nearby; an empty one can be closed', async ({
  page,
}) => {
  const sample = await open(page, 'Two hundred and none')
  await sample.getByRole('button', { name: '4001 000 0121' }).click()
  const options = page.getByRole('radio')
  await expect(options.filter({ hasText: '4001 000 0121' })).toBeInViewport()
  // The list has two hundred rows and opens far down, at number 121. A count below 150 shows that
  // rows away from the selected one are left out of the page.
  expect(await options.count()).toBeLessThan(150)
  await page.getByRole('button', { name: 'Close' }).click()

  // The field of the empty list, recognised by its number of options.
  await sample.getByRole('button', { name: '(0)' }).click()
  await expect(page.getByText('No results')).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(page.getByText('No results')).toBeHidden()
})

test('a list that fits on the sheet shows all of its rows, whichever is selected', async ({ page }) => {
  await page.setViewportSize({ width: 820, height: 1180 })
  // A query given here replaces the default one, so the language has to be repeated.
  const sample = await open(page, 'Dropdown', 'lang=en&device=ios-tablet')
  await sample.getByRole('button', { name: 'Rented' }).click()
  await expect(page.getByRole('radio')).toHaveCount(5)
  for (const option of await page.getByRole('radio').all()) await expect(option).toBeInViewport()
})

test('a district is found in either language and comes with its area', async ({ page }) => {
  const sample = await open(page, 'District')
  const field = sample.getByRole('button', { name: 'District & Area' })
  await field.click()
  await page.getByRole('radio', { name: 'Kowloon' }).click()
  const box = page.getByRole('searchbox')
  // The page is in English, yet part of the Chinese name finds the district. The array demands
  // exactly one row, not merely that this row is among others.
  await box.fill('黃大')
  await expect(page.getByRole('radio')).toHaveText(['Wong Tai Sin'])
  await box.fill('nowhere')
  await expect(page.getByText('No results')).toBeVisible()
  await page.getByRole('button', { name: 'Clear' }).click()
  // Capitals must find "Kwun Tong" as well.
  await box.fill('KWUN')
  await selectFromLists(page, 'Kwun Tong')
  await expect(field).toHaveText('Kowloon, Kwun Tong')

  // The sheet opens at the page of the selected district, with a way back.
  await field.click()
  await expect(page.getByRole('radio', { name: 'Kwun Tong' })).toBeChecked()
  await page.getByRole('button', { name: 'Back' }).click()
  // Only the page with districts has a search box, so its absence shows that the sheet is back at
  // the areas.
  await expect(page.getByRole('searchbox')).toHaveCount(0)
  await expect(page.getByRole('radio', { name: 'Kowloon' })).toBeChecked()
  await page.getByRole('radio', { name: 'Hong Kong' }).click()
  await expect(page.getByRole('radio', { name: 'Eastern' })).toBeVisible()
})

test('the keyboard moves along to the next page of a sheet', async ({ page }) => {
  const sample = await open(page, 'District')
  await sample.getByRole('button', { name: 'District & Area' }).press('Enter')
  await page.getByRole('radio', { name: 'Kowloon' }).press('Enter')
  // Waits until the page with the areas is gone, so that Tab is pressed on the new one. The match
  // is exact because a district may have "Kowloon" as a part of its name.
  await expect(page.getByRole('radio', { name: 'Kowloon', exact: true })).toHaveCount(0)
  await expect(page.getByRole('radio', { name: 'Kwun Tong' })).toBeVisible()
  await page.keyboard.press('Tab')
  await expect(page.getByRole('button', { name: 'Back' })).toBeFocused()
  // The arrow key leads from the Back button into the list, at its first option.
  await page.keyboard.press('ArrowDown')
  await expect(page.getByRole('radio').first()).toBeFocused()
})

test('districts that failed to load can be requested again', async ({ page }) => {
  const districts = '**/api/v2/common/districts'
  // Has to be in place before the page opens, or a request could get through. Every attempt fails
  // until the route is removed.
  await page.route(districts, route => route.abort())
  // Installed before the page loads, so that its timers use this clock and runFor can shorten the
  // waits.
  await page.clock.install()
  const sample = await open(page, 'District')
  await sample.getByRole('button', { name: 'District & Area' }).click()
  await page.clock.runFor(1000)
  await page.getByRole('radio', { name: 'Kowloon' }).click()
  await page.clock.runFor(1000)
  await expect(page.getByRole('progressbar')).toBeVisible()
  await page.clock.runFor(5000)
  // Comes before the press on "Try again", so that this request reaches the server.
  await page.unroute(districts)
  await page.getByRole('button', { name: 'Try again' }).click()
  await page.clock.runFor(1000)
  await expect(page.getByRole('radio', { name: 'Sham Shui Po' })).toBeVisible()
})

test('a popup over a sheet can be closed, and the sheet still works', async ({ page }) => {
  const sample = await open(page, 'Popup over a sheet')
  await sample.getByRole('button', { name: 'Interrupted' }).click()
  const sheet = page.getByRole('dialog', { name: 'Interrupted' })
  await sheet.getByRole('button', { name: 'Lose the network' }).click()
  await expect(page.getByText('No network available')).toBeVisible()
  await page.getByRole('button', { name: 'OK' }).click()
  await sheet.getByRole('button', { name: 'Close' }).click()
  await expect(sheet).toBeHidden()
})

test('a sheet that is closing when a popup opens is closed afterwards', async ({ page }) => {
  const sample = await open(page, 'Popup over a sheet')
  await sample.getByRole('button', { name: 'Interrupted' }).click()
  const sheet = page.getByRole('dialog', { name: 'Interrupted' })
  // A trial waits until the button could be clicked, but does not click. The sheet has to be fully
  // open before it is closed below.
  await sheet.getByRole('button', { name: 'Lose the network' }).click({ trial: true })
  // Both clicks are made inside the page, because the way from the test to the browser takes too
  // uncertain a time for a gap of 60 ms. The buttons come in document order, Close first, so the
  // popup opens while the sheet is on its way out.
  await sheet.getByRole('button').evaluateAll(([close, alert]: HTMLElement[]) => {
    close!.click()
    setTimeout(() => alert!.click(), 60)
  })
  await page.getByRole('button', { name: 'OK' }).click()
  // Opening and closing once more shows that nothing of the interrupted sheet is left in the way.
  await sample.getByRole('button', { name: 'Interrupted' }).click()
  await sheet.getByRole('button', { name: 'Close' }).click()
  await expect(sheet).toBeHidden()
})

const wheel = (page: Page, name: string) => page.getByRole('slider', { name })

/**
 * Gives the centre in coordinates of the viewport. The target has to be visible: without a box the
 * destructuring throws.
 */
async function middleOf(target: Locator) {
  const { x, y, width, height } = (await target.boundingBox())!
  return { x: x + width / 2, y: y + height / 2 }
}

/**
 * Drags vertically from the centre. A negative distance goes up and brings later rows: -150 turns
 * the year from 1990 to 1993, so a row takes about 50 pixels.
 */
async function drag(page: Page, target: Locator, by: number) {
  const { x, y } = await middleOf(target)
  await page.mouse.move(x, y)
  await page.mouse.down()
  for (let step = 1; step <= 10; step++) await page.mouse.move(x, y + (by * step) / 10)
  // A pause before the button is released stops the wheel at this row.
  await page.waitForTimeout(60)
  // The loop already ended here. This adds another move event after the pause, but no distance.
  await page.mouse.move(x, y + by)
  await page.mouse.up()
}

test('the wheels for a date of birth only offer days that the month has', async ({ page }) => {
  const sample = await open(page, 'Date of birth')
  const field = sample.getByRole('button', { name: 'Date of Birth' })
  await field.nth(1).click()
  await expect(wheel(page, 'Year')).toHaveAttribute('aria-valuetext', '1990')
  await expect(wheel(page, 'Day')).toHaveAttribute('aria-valuetext', '28')

  // Turned by keys, by a press on a row, by the mouse wheel and by dragging.
  await wheel(page, 'Month').press('ArrowDown')
  await expect(wheel(page, 'Month')).toHaveAttribute('aria-valuetext', 'March')
  await wheel(page, 'Day').press('End')
  await expect(wheel(page, 'Day')).toHaveAttribute('aria-valuetext', '31')
  // April has no 31st, so the chosen day has to fall back to 30.
  await wheel(page, 'Month').getByText('April').click()
  await expect(wheel(page, 'Day')).toHaveAttribute('aria-valuetext', '30')
  await expect(confirm(page)).toBeEnabled()
  await wheel(page, 'Month').hover()
  // Turns two rows, from April to June. June has 30 days too, so the day stays.
  await page.mouse.wheel(0, 100)
  await expect(wheel(page, 'Month')).toHaveAttribute('aria-valuetext', 'June')
  await drag(page, wheel(page, 'Year'), -150)
  await expect(wheel(page, 'Year')).toHaveAttribute('aria-valuetext', '1993')

  await confirm(page).click()
  await expect(field.nth(1)).toHaveAccessibleName(/1993\/06\/30/)
})

test('the wheels for a date of birth only offer dates at least 18 years ago', async ({ page }) => {
  // Set before the page loads, because the limit is counted from today: 18 years before 2026-03-09
  // is 2008-03-09. Noon at +08:00 is 04:00 in UTC, which is the same date.
  await page.clock.install({ time: new Date('2026-03-09T12:00:00+08:00') })
  const sample = await open(page, 'Date of birth')
  await sample.getByRole('button', { name: 'Date of Birth' }).first().click()
  await expect(wheel(page, 'Year')).toHaveAttribute('aria-valuetext', '2008')
  // The values count rows from 0, so 2 is March and 8 is the 9th. Later months and days are not
  // offered in 2008.
  await expect(wheel(page, 'Month')).toHaveAttribute('aria-valuemax', '2')
  await expect(wheel(page, 'Day')).toHaveAttribute('aria-valuemax', '8')

  // One year back, in 2007, all months and days are allowed, and End goes to December 31st.
  // Returning to 2008 must then pull both month and day back to the limit, March 9th.
  await wheel(page, 'Year').press('ArrowUp')
  await wheel(page, 'Month').press('End')
  await wheel(page, 'Day').press('End')
  await wheel(page, 'Year').press('ArrowDown')
  await expect(wheel(page, 'Month')).toHaveAttribute('aria-valuetext', 'March')
  await confirm(page).click()
  await expect(sample.getByRole('button', { name: 'Date of Birth' }).first()).toHaveAccessibleName(/2008\/03\/09/)
})

test('a wheel that is turned by touch stops on a row', async ({ page }) => {
  const sample = await open(page, 'Date of birth')
  await sample.getByRole('button', { name: 'Date of Birth' }).nth(1).click()
  const year = wheel(page, 'Year')
  // Waits until the popup has opened.
  await confirm(page).click({ trial: true })
  const middle = await middleOf(year)

  const browser = await page.context().newCDPSession(page)
  // Without a distance the list of touch points is empty, as the protocol demands for touchEnd.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', way?: number) =>
    browser.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: way === undefined ? [] : [{ x: middle.x, y: middle.y + way }],
    })
  await touch('touchStart', 0)
  // Moves the finger up by 120 pixels in steps of 10 and releases it without a pause.
  for (let way = 0; way >= -120; way -= 10) await touch('touchMove', way)
  await touch('touchEnd')

  // 120 pixels are a little more than two rows, so 1992 is the least. The wheel may roll on after
  // the release, hence the range.
  await expect(year).toHaveAttribute('aria-valuetext', /199[2-9]/)
  const chosen = (await year.getAttribute('aria-valuetext'))!
  // The distance between the chosen row and the centre of the wheel. It has to shrink below half a
  // pixel, which a wheel resting between two rows would not reach.
  const offMiddle = async () => (await middleOf(year.getByText(chosen))).y - (await middleOf(year)).y
  await expect.poll(offMiddle).toBeCloseTo(0, 0)
})

test('an option on a wheel can be confirmed when the wheel has stopped', async ({ page }) => {
  const sample = await open(page, 'Option on a wheel')
  await sample.getByRole('button', { name: 'Open' }).click()
  await wheel(page, 'Employment Status').hover()
  // The page itself checks each frame. The wheel may stop before a busy machine has asked.
  const isLocked = page.waitForFunction(() => document.querySelector('[aria-label=Confirm]:disabled'))
  await page.mouse.wheel(0, 100)
  await isLocked
  // A click waits until its button is enabled, so this one goes through only after the wheel has
  // stopped.
  await confirm(page).click()
  await expect(sample.getByTestId('values')).toHaveText('{"employmentStatus":"selfEmployed"}')
})

test("a date is selected in the phone's own dialog, and cancelling changes nothing", async ({ page }) => {
  const sample = await open(page, "Date, the phone's own dialog")
  await sample.getByRole('button', { name: 'Date of Birth' }).click()
  await page.locator('input[type=date]').fill('1990-03-09')
  await confirm(page).click()
  // The sample holds two dates. Only the one whose field was pressed may change.
  await expect(sample.getByTestId('values')).toHaveText('{"wrong":"2026-02-28","day":"1990-03-09"}')

  await sample.getByRole('button', { name: '2026-02-28' }).click()
  // The dialog starts at the field's own date, not at the one just confirmed in the other field.
  await expect(page.locator('input[type=date]')).toHaveValue('2026-02-28')
  await page.getByRole('button', { name: 'Cancel' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(sample.getByRole('button', { name: '2026-02-28' })).toBeVisible()
  await expect(sample.getByRole('alert')).toHaveText('Please select Type of Residence')
})
