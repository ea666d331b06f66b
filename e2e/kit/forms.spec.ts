/*
 * Exercises text fields, whole forms and check boxes: how typed or pasted text is formatted, where
 * caret and focus go, when errors show and what is stored. Many tests load the page of samples
 * through a helper that returns one region; others load a complete form or the page of check boxes
 * directly. Keyboard input goes to whatever has the focus, so a test must click or focus a field
 * before it types or pastes. Values are mostly awaited, but the caret is read once, right after
 * the key.
 */
import { typeWithInputMethod, expect, test, type Locator, type Page } from '../testing/fixtures'

const open = async (page: Page, name: string) => {
  await page.goto('/kit/forms?lang=en')
  return page.getByRole('region', { name, exact: true })
}

/** Returns the text of a field, with a bar at the caret. */
const caretIn = (field: Locator) =>
  field.evaluate((input: HTMLInputElement) => {
    // The start of a selection is null for input types without one, and the bar then stands at the
    // beginning. If text is selected, the bar marks where the selection starts.
    const at = input.selectionStart ?? 0
    return `${input.value.slice(0, at)}|${input.value.slice(at)}`
  })

async function paste(page: Page, text: string) {
  // The permission must come before the write, which the browser may otherwise reject. The
  // shortcut then pastes into the focused element and replaces its selection, so the caller has to
  // set both up.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.evaluate(copied => navigator.clipboard.writeText(copied), text)
  await page.keyboard.press('Control+V')
}

test('a mobile number is formatted while it is typed, and the caret stays in place', async ({ page }) => {
  const field = (await open(page, 'Mobile number')).getByLabel('Mobile No.').first()
  await field.click()
  // The letter is dropped, and so are the digits after the eighth: 5123456a789 leaves 5123456789,
  // of which 51234567 is kept.
  await page.keyboard.type('5123456a789')
  expect(await caretIn(field)).toBe('5123 4567|')

  // In the middle of the number.
  for (let i = 0; i < 5; i++) await page.keyboard.press('ArrowLeft')
  // Five steps left of the end, the caret is at "5123| 4567". Backspace deletes the 3, and the
  // remaining digits 5124567 are grouped anew, which moves the space behind the 4. The caret stays
  // behind the 2.
  await page.keyboard.press('Backspace')
  expect(await caretIn(field)).toBe('512|4 567')
  // The first 9 makes the number complete again with eight digits, so the second one is refused
  // and must not push out a digit at the end.
  await page.keyboard.type('99')
  expect(await caretIn(field)).toBe('5129| 4567')

  // The field adds the space by itself. So Backspace after the space deletes the digit before it.
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Backspace')
  expect(await caretIn(field)).toBe('512|4 567')

  await page.keyboard.press('Control+A')
  // The country code, the plus sign and the hyphen are removed. Everything was selected before, so
  // the pasted number replaces the old one.
  await paste(page, '+852 6123-4567')
  expect(await caretIn(field)).toBe('6123 4567|')
})

test('undo and redo work, also in a field that formats its text', async ({ page }) => {
  const field = (await open(page, 'Mobile number')).getByLabel('Mobile No.').nth(1)
  await expect(field).toHaveValue('5123 4567')
  await field.click()
  await page.keyboard.press('Control+A')
  await page.keyboard.type('6')
  // A field that formats its text by writing its value from script can lose the browser's undo
  // history. One undo must bring back the whole replaced number, not just remove the 6.
  await page.keyboard.press('Control+Z')
  await expect(field).toHaveValue('5123 4567')
  await page.keyboard.press('Control+Y')
  await expect(field).toHaveValue('6')
})

test('a long address wraps in its field, and the Return key still leaves the field', async ({ page }) => {
  const field = (await open(page, 'Secret, flat and read-only')).getByLabel('Search Your Address')
  const heightOf = async () => (await field.boundingBox())!.height
  const before = await heightOf()
  await field.fill('FLAT A, 12/F, BLOCK 3, WONG SHEK HOUSE, PO TAT ESTATE, KWUN TONG')
  // The height must grow by more than half, so a change of a few pixels is not taken for a second
  // line. It is read once, without a retry, so the field has to grow along with its text.
  expect(await heightOf()).toBeGreaterThan(1.5 * before)
  await field.press('Enter')
  await expect(field).not.toBeFocused()
  // Without the m flag, $ matches only at the very end of the text. A line break inserted by the
  // Return key would therefore fail here.
  await expect(field).toHaveValue(/KWUN TONG$/)
})

test('a press anywhere in its box focuses a field, also one that can grow', async ({ page }) => {
  const address = (await open(page, 'Secret, flat and read-only')).getByLabel('Search Your Address')
  const surname = page.getByRole('region', { name: 'Filled by iAM Smart' }).getByLabel('Surname (Chinese)')
  // Covers a short text, an empty field and a text long enough to wrap. Both fields are on the
  // page that was opened for the first one.
  for (const [field, text] of [
    [surname, '陳'],
    [address, ''],
    [address, 'FLAT A, 12/F, BLOCK 3, WONG SHEK HOUSE, PO TAT ESTATE, KWUN TONG'],
  ] as const) {
    await field.fill(text)
    // The presses go to the parent element, which is larger than the field itself. It is measured
    // after the text is filled in, because the box can grow with it.
    const box = field.locator('..')
    const [width, height] = await box.evaluate(({ clientWidth, clientHeight }) => [clientWidth, clientHeight] as const)
    // With a box of 300 by 60 pixels, the points would be (40, 1), (40, 59) and (280, 30).
    for (const [x, y] of [
      [40, 1],
      [40, height - 1],
      // Where the button that clears the field appears.
      [width - 20, height / 2],
    ] as const) {
      // Without this, the focus left by the previous press would make the next check pass whatever
      // the press did.
      await field.blur()
      await box.click({ position: { x, y } })
      await expect(field).toBeFocused()
    }
  }
})

test('amounts can be entered with currency, separators and cents', async ({ page }) => {
  const sample = await open(page, 'Amount')
  const field = sample.getByLabel('How much do you need?').first()
  await field.click()
  await paste(page, 'HK$ 50,000')
  // While the field has the focus it shows bare digits. The separators come when Tab leaves it.
  await expect(field).toHaveValue('50000')
  await page.keyboard.press('Tab')
  await expect(field).toHaveValue('50,000')

  await field.fill('HK$ 1,234,567.80')
  await field.blur()
  // The cents are cut off and not rounded: rounding 1,234,567.80 would give 1,234,568.
  await expect(field).toHaveValue('1,234,567')

  // An amount in dollars drops the cents.
  await field.click()
  await page.keyboard.press('Control+A')
  // Typed key by key, the point has to end the amount. If it were merely skipped, the zeros after
  // it would turn 500 into 50,000.
  await page.keyboard.type('500.00')
  await field.blur()
  await expect(field).toHaveValue('500')

  await field.click()
  await page.keyboard.press('Control+A')
  await page.keyboard.type('0')
  // A zero alone is not kept as an amount, so the field ends up empty.
  await expect(field).toHaveValue('')
})

test('dollars keep their separators while they are typed', async ({ page }) => {
  const field = (await open(page, 'Dollars')).getByLabel('How much do you need?').first()
  await field.click()
  await page.keyboard.type('1234567')
  // In contrast to the amount field above, the separators are already there while the field has
  // the focus, and the caret must count them.
  expect(await caretIn(field)).toBe('1,234,567|')
  for (let i = 0; i < 4; i++) await page.keyboard.press('ArrowLeft')
  // Four steps left of the end, the caret is at "1,234|,567". Backspace deletes the 4, and the
  // digits 123567 are grouped as 123,567.
  await page.keyboard.press('Backspace')
  expect(await caretIn(field)).toBe('123|,567')
  // The next character is a comma, which the field sets by itself, so Delete removes the digit
  // behind it. The 5 goes, 12367 becomes 12,367, and the caret stays behind the third digit.
  await page.keyboard.press('Delete')
  expect(await caretIn(field)).toBe('12,3|67')
})

test.describe('an identity-card number', () => {
  const fields = async (page: Page) => {
    const sample = await open(page, 'Identity card')
    const idNum = sample.getByLabel('HKID Card No.').first()
    // Puts the focus into the number, so that the tests can type or paste straight away.
    await idNum.click()
    return { idNum, checksum: sample.getByLabel('Check character').first() }
  }

  // Each row gives the raw input, the number and the check character expected from it. One or two
  // letters are followed by six digits; letters become capitals, brackets are dropped, and the
  // last digit belongs to the second field.
  for (const [typed, number, check] of [
    ['a1234563', 'A123456', '3'],
    ['ab987654(3)', 'AB987654', '3'],
  ] as const) {
    test(`typed key by key: ${typed}`, async ({ page }) => {
      const { idNum, checksum } = await fields(page)
      await page.keyboard.type(typed)
      await expect(idNum).toHaveValue(number)
      await expect(checksum).toHaveValue(check)
    })

    test(`pasted or filled in one go: ${typed}`, async ({ page }) => {
      const { idNum, checksum } = await fields(page)
      // The whole text goes into the first field, which has to pass the check character on to the
      // second.
      await paste(page, typed)
      await expect(idNum).toHaveValue(number)
      await expect(checksum).toHaveValue(check)
      await idNum.fill('')
      // Filling sets the text in one step, without keys or the clipboard, so it is a third way for
      // the text to arrive.
      await idNum.fill(typed)
      await expect(idNum).toHaveValue(number)
      await expect(checksum).toHaveValue(check)
    })
  }

  test('can be corrected in the middle, across both fields', async ({ page }) => {
    const { idNum, checksum } = await fields(page)
    await page.keyboard.type('a1234563')

    // A complete number closes the keyboard.
    await expect(checksum).not.toBeFocused()

    // Backspace leads from the check character into the number.
    await checksum.click()
    await page.keyboard.press('End')
    // The first Backspace leads back into the number, and the second deletes its last digit:
    // A123456 becomes A12345.
    await page.keyboard.press('Backspace')
    await expect(idNum).toBeFocused()
    await page.keyboard.press('Backspace')
    await expect(idNum).toHaveValue('A12345')

    await page.keyboard.press('ArrowLeft')
    await page.keyboard.press('ArrowLeft')
    // Two steps left of the end, the caret is at "A123|45". The 9 completes the number there, and
    // the focus moves on although the caret is not at the end.
    await page.keyboard.type('9')
    await expect(idNum).toHaveValue('A123945')
    await expect(checksum).toBeFocused()
    // A hyphen is no check character. It is ignored, and the focus stays where it is.
    await page.keyboard.type('-')
    await expect(checksum).toHaveValue('')
    await expect(checksum).toBeFocused()
  })
})

test('Chinese is not checked until the input method has completed a word', async ({ page }) => {
  await page.goto('/kit/forms/0?lang=en')
  const chinese = page.getByLabel('Surname (Chinese)')
  await chinese.click()
  // The Latin strings are what the field holds while the word is being composed. A field that
  // removed them at once would disturb the input method before it could deliver the Chinese
  // character.
  await typeWithInputMethod(page, ['c', 'ch', 'chen'], '陳')
  await typeWithInputMethod(page, ['d', 'da'], '大')
  await expect(chinese).toHaveValue('陳大')

  // A field for English ignores Chinese.
  const english = page.getByLabel('Surname (English)')
  await english.click()
  await page.keyboard.type('CHAN')
  await typeWithInputMethod(page, ['c', 'chen'], '陳')
  await expect(english).toHaveValue('CHAN')
  // The typographic quotation mark is turned into a plain apostrophe instead of being refused.
  await page.keyboard.type(' D‘O')
  await expect(english).toHaveValue("CHAN D'O")
})

test('typing in a field re-renders only that field', async ({ page }) => {
  await page.goto('/kit/forms/0?lang=en')
  // The text has a label, a colon and one number per field, separated by spaces: a text ending in
  // ": 3 1 1" gives [3, 1, 1]. The first number belongs to the field that is typed in below.
  const counts = async () => (await page.getByTestId('redraws').innerText()).split(': ')[1]!.split(' ').map(Number)
  const surname = page.getByLabel('Surname (English)')

  async function typeOne(text: string) {
    const before = await counts()
    await page.keyboard.type(text)
    await expect(surname).toHaveValue(text)
    // The counts are read before Backspace, so the result covers only the typed text. The field
    // must be empty and focused when this starts, and Backspace leaves it that way for the next
    // call.
    const [own, ...others] = await counts()
    expect(others).toEqual(before.slice(1))
    await page.keyboard.press('Backspace')
    return own! - before[0]!
  }
  await surname.click()
  expect(await typeOne('C')).toBe(1)

  // While errors are shown, the field's own error disappears with the first key.
  await page.getByTestId('form-submit').click()
  await expect(surname).toBeFocused()
  await expect(page.getByText('Please enter Surname (English)')).toBeVisible()
  // One more render is allowed here, because the text changes and the error goes away.
  expect(await typeOne('C')).toBeLessThanOrEqual(2)
})

test('an invalid form shows the error of its first invalid field and focuses that field', async ({ page }) => {
  await page.goto('/kit/forms/0?lang=en')
  const surname = page.getByLabel('Surname (English)')
  await surname.fill('CHAN')
  await page.getByLabel('Given Name (English)').fill('TAI MAN')
  await page.getByLabel('Estate/ Garden').fill('WONG SHEK HOUSE')
  // Required fields are still empty at this point, but errors wait for the first attempt to
  // submit.
  await expect(page.getByRole('alert')).toHaveCount(0)

  await page.getByTestId('form-submit').click()
  const hkid = page.getByLabel('HKID Card No.')
  await expect(hkid).toBeFocused()
  // The full ratio means that the whole field has to be scrolled into view, not just an edge of
  // it.
  await expect(hkid).toBeInViewport({ ratio: 1 })
  // The message must be tied to the field itself, so that a screen reader announces it together
  // with the field.
  await expect(hkid).toHaveAccessibleDescription('Please enter HKID Card No.')
  await expect(hkid).toHaveAttribute('aria-invalid', 'true')

  // The error of a field disappears as soon as its value is valid.
  await page.keyboard.type('a1234563')
  await expect(page.getByText('Please enter HKID Card No.')).toBeHidden()
  const amount = page.getByLabel('How much do you need?')
  await amount.fill('500')
  // Once errors are shown they follow the value: 500 is below the minimum and gets its own message
  // without another press on the button, and 5000 ends it.
  await expect(amount).toHaveAccessibleDescription('Minimum Loan Amount is HK$1,000')
  await amount.fill('5000')
  await page.getByLabel('Mobile No.').fill('51234567')

  // The next invalid field is off the screen.
  await page.getByText('Tell us your HKID Information').scrollIntoViewIfNeeded()
  await page.getByTestId('form-submit').click()
  const floor = page.getByLabel('Floor')
  await expect(floor).toBeFocused()
  // The message has to be in view in full, since a focused field alone would not tell the user
  // what is wrong.
  await expect(page.getByText('Please enter Floor')).toBeInViewport({ ratio: 1 })
  await floor.fill('12')
  await expect(page.getByRole('alert')).toHaveCount(0)
  // A button ignores presses for a moment after one.
  await expect(async () => {
    // The press is part of what is repeated, because waiting longer would not bring back a press
    // that was ignored.
    await page.getByTestId('form-submit').click()
    await expect(page.getByText('Sent 1')).toBeVisible({ timeout: 300 })
  }).toPass()
})

test('the Return key moves to the next text field, and stops before other controls', async ({ page }) => {
  await page.goto('/kit/forms/0?lang=en')
  const field = (label: string) => page.getByLabel(label)
  // Pressing a key through a locator focuses the field first, which is also how the test jumps
  // ahead to the estate below.
  await field('Surname (Chinese)').press('Enter')
  await expect(field('Given Name (Chinese)')).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(field('HKID Card No.')).toBeFocused()
  await field('Estate/ Garden').press('Enter')
  await expect(field('Estate/ Garden')).not.toBeFocused()
})

test('a field that iAM Smart has filled in loses its mark when it is changed', async ({ page }) => {
  const sample = await open(page, 'Filled by iAM Smart')
  const surname = sample.getByLabel('Surname (Chinese)')
  await expect(sample.getByTestId('iam-smart')).toHaveCount(3)
  await surname.click()
  await sample.getByRole('button', { name: 'Clear' }).click()
  await expect(surname).toHaveValue('')
  await expect(surname).toBeFocused()
  // Only the cleared field loses its mark; the other two of the three keep theirs.
  await expect(sample.getByTestId('iam-smart')).toHaveCount(2)
  await expect(sample.getByLabel('HKID Card No.')).not.toBeEditable()
})

test('a hidden part of a form opens if it has an invalid field', async ({ page }) => {
  const sample = await open(page, 'Hidden part')
  await expect(sample.getByLabel('Street/ Road')).toBeHidden()
  await sample.getByRole('button', { name: 'Confirm' }).click()
  // An element that isn't rendered can't take the focus, so this also proves that the hidden part
  // has opened.
  await expect(sample.getByLabel('Street/ Road')).toBeFocused()
  await expect(sample.getByRole('alert')).toHaveText('Please fill in English')
})

test('a step stores its form when it is left, an edit screen only when it is saved', async ({ page }) => {
  const sample = await open(page, 'Form store')
  const go = (name: string) => page.getByRole('button', { name, exact: true }).click()
  const floor = page.getByLabel('Floor')
  // A button ignores presses for a moment after one.
  const enter = (screen: string) =>
    expect(async () => {
      await go(screen)
      // The short limit lets an ignored press be repeated soon.
      await expect(floor).toBeVisible({ timeout: 200 })
    }).toPass()

  await enter('Step')
  await floor.fill('12')
  await go('Back')
  // The region prints the stored form as JSON, so the tests can see what was saved without opening
  // the screen again.
  await expect(sample).toContainText('"floor":"12"')

  await enter('Edit')
  await floor.fill('13')
  await go('Back')
  await expect(sample).toContainText('"floor":"12"')
  // The stored 12 was already displayed before the edit, so the screen is opened once more to show
  // that the 13 was really discarded.
  await enter('Edit')
  await expect(floor).toHaveValue('12')
  await floor.fill('14')
  await go('Save')
  await expect(sample).toContainText('"floor":"14"')

  // An invalid value is stored with its error, which isn't shown at first.
  await enter('Step')
  await floor.fill('')
  await page.getByRole('checkbox', { name: 'Mail' }).click()
  await go('Back')
  await expect(sample).toContainText('"marketingOptOut":{"mail":true}')
  // What is stored is the key of the message and not its text, so it doesn't depend on the
  // language.
  await expect(sample).toContainText('"errors":{"floor":"residential:form_error_invalid_floor"}')
  await enter('Step')
  await expect(page.getByRole('alert')).toHaveCount(0)

  // Another part of the app may change the form while it is open.
  await floor.fill('7')
  await go('Write from elsewhere')
  // The value written from outside wins over the 7 that was typed but not yet stored.
  await expect(floor).toHaveValue('99')

  // Typed text is cleared when the flow ends.
  await floor.fill('8')
  await go('End the flow')
  // The 8 is still unsaved when the flow ends. Leaving the step normally stores its form, so this
  // makes sure that doing so doesn't fill the store again.
  await expect(sample).toContainText('{"values":{},"errors":{}}')
})

test.describe('check boxes', () => {
  test.beforeEach(({ page }) => page.goto('/kit/checks?lang=en').then(() => undefined))

  test('act once for a press on the box, the label or the space bar', async ({ page }) => {
    const consent = page.getByRole('region', { name: 'Consent' })
    const first = consent.getByRole('checkbox').first()
    // Each of the three ways must flip the box exactly once. If one press counted twice, the box
    // would return to its former state and the next check would fail.
    await first.click()
    await expect(first).toBeChecked()
    await consent.getByText('I have not entered').click()
    await expect(first).not.toBeChecked()
    await first.press('Space')
    await expect(first).toBeChecked()
    await expect(first).toBeFocused()

    // Checked from the start.
    const assumed = consent.getByRole('checkbox', { name: 'No third party has charged' })
    await expect(assumed).toBeChecked()
    await assumed.click()
    await expect(assumed).not.toBeChecked()

    const withLinks = consent.getByRole('checkbox', { name: 'If you do not wish' })
    // Playwright clicks the centre by default; the position keeps this press near the corner of
    // the text. After it and the press on the link the box is unchecked, and pressing the box
    // itself then checks it.
    await consent.getByText('If you do not wish').click({ position: { x: 5, y: 5 } })
    await consent.getByRole('link', { name: 'here' }).click()
    await expect(consent.getByText('Opened 1')).toBeVisible()
    await expect(withLinks).not.toBeChecked()
    await withLinks.click()
    await expect(withLinks).toBeChecked()
  })

  test('only one option of a group is selected, and some groups allow none', async ({ page }) => {
    const sample = page.getByRole('region', { name: 'Options' })
    // Names match as parts and without regard to case, so "Male" alone would also find "Female".
    // The Chinese character makes it unique.
    const answer = (name: string) => sample.getByRole('radio', { name })
    await sample.getByRole('button', { name: 'Confirm' }).click()
    await expect(sample.getByRole('alert')).toHaveText('Please select Gender')
    await expect(answer('Male 男')).toBeFocused()

    await answer('Female').click()
    await expect(sample.getByRole('alert')).toBeHidden()
    await answer('Male 男').click()
    await expect(answer('Female')).not.toBeChecked()
    // Pressing the selected option again takes the selection back, so this group can return to
    // having none.
    await answer('Male 男').click()
    await expect(answer('Male 男')).not.toBeChecked()
    await expect(sample.getByText('Last: ""')).toBeVisible()

    const gender = sample.getByRole('radiogroup', { name: 'Gender' })
    await gender.getByRole('radio').first().focus()
    await page.keyboard.press('ArrowRight')
    // The arrow key moves to the second option, and the space bar selects it.
    await page.keyboard.press('Space')
    await expect(gender.getByRole('radio', { name: 'Female' })).toBeChecked()
    await page.keyboard.press('ArrowUp')
    await expect(answer('Male 男')).toBeFocused()

    // In this group a second press changes nothing: once answered, the question stays answered.
    for (let presses = 0; presses < 2; presses++) await answer('Yes').click()
    await expect(answer('Yes')).toBeChecked()
    await expect(answer('iAM Smart')).toBeDisabled()
  })

  test('the rules for a password are checked while it is typed', async ({ page }) => {
    const sample = page.getByRole('region', { name: 'Password rules' })
    // Reads the state of the rules once, in the order of the page, so the results below are listed
    // in that order.
    const getFulfilled = async () =>
      Promise.all((await sample.getByRole('checkbox').all()).map(rule => rule.isChecked()))
    const password = sample.getByLabel('Password')
    await password.fill('abc12')
    // The five characters of "abc12" fail the first rule and meet the second. The seven of "abc
    // 123", one of them a space, do the opposite.
    expect(await getFulfilled()).toEqual([false, true])
    await password.fill('abc 123')
    expect(await getFulfilled()).toEqual([true, false])
    await expect(password).toHaveAttribute('type', 'password')
    await sample.getByRole('button', { name: 'Show text' }).click()
    await expect(password).not.toHaveAttribute('type', 'password')
  })
})
