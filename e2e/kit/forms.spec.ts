import { expect, test, type Locator, type Page } from '@playwright/test'

const open = async (page: Page, name: string) => {
  await page.goto('/kit/forms?lang=en')
  return page.getByRole('region', { name, exact: true })
}

/** What the field holds, with a bar where the caret stands. */
const caretIn = (field: Locator) =>
  field.evaluate((input: HTMLInputElement) => {
    const at = input.selectionStart ?? 0
    return `${input.value.slice(0, at)}|${input.value.slice(at)}`
  })

async function paste(page: Page, text: string) {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.evaluate(copied => navigator.clipboard.writeText(copied), text)
  await page.keyboard.press('Control+V')
}

/** Writes a word as an input method does: letters first, which become Chinese. */
async function compose(page: Page, steps: string[], word: string) {
  const session = await page.context().newCDPSession(page)
  for (const text of steps) {
    await session.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  }
  await session.send('Input.insertText', { text: word })
}

test('a mobile number is shaped while it is typed, and the caret stays where the work is', async ({ page }) => {
  const field = (await open(page, 'Mobile number')).getByLabel('Mobile No.').first()
  await field.click()
  await page.keyboard.type('5123456a789')
  expect(await caretIn(field)).toBe('5123 4567|')

  // In the middle.
  for (let i = 0; i < 5; i++) await page.keyboard.press('ArrowLeft')
  await page.keyboard.press('Backspace')
  expect(await caretIn(field)).toBe('512|4 567')
  await page.keyboard.type('99')
  expect(await caretIn(field)).toBe('5129| 4567')

  // The blank belongs to the field: who deletes it means the digit beside it.
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Backspace')
  expect(await caretIn(field)).toBe('512|4 567')

  await page.keyboard.press('Control+A')
  await paste(page, '+852 6123-4567')
  expect(await caretIn(field)).toBe('6123 4567|')
})

test('amounts are taken as people write them', async ({ page }) => {
  const sample = await open(page, 'Amount')
  const field = sample.getByLabel('How much do you need?').first()
  await field.click()
  await paste(page, 'HK$ 50,000')
  await expect(field).toHaveValue('50000')
  await page.keyboard.press('Tab')
  await expect(field).toHaveValue('50,000')

  await field.fill('HK$ 1,234,567.80')
  await field.blur()
  await expect(field).toHaveValue('1,234,567')

  // Cents are no dollars.
  await field.click()
  await page.keyboard.press('Control+A')
  await page.keyboard.type('500.00')
  await field.blur()
  await expect(field).toHaveValue('500')

  await field.click()
  await page.keyboard.press('Control+A')
  await page.keyboard.type('0')
  await expect(field).toHaveValue('')
})

test('dollars keep their separators while they are typed', async ({ page }) => {
  const field = (await open(page, 'Dollars')).getByLabel('How much do you need?').first()
  await field.click()
  await page.keyboard.type('1234567')
  expect(await caretIn(field)).toBe('1,234,567|')
  for (let i = 0; i < 4; i++) await page.keyboard.press('ArrowLeft')
  await page.keyboard.press('Backspace')
  expect(await caretIn(field)).toBe('123|,567')
  await page.keyboard.press('Delete')
  expect(await caretIn(field)).toBe('12,3|67')
})

test.describe('an identity-card number', () => {
  const fields = async (page: Page) => {
    const sample = await open(page, 'Identity card')
    const idNum = sample.getByLabel('HKID Card No.').first()
    await idNum.click()
    return { idNum, checksum: sample.getByLabel('Check character').first() }
  }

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
      await paste(page, typed)
      await expect(idNum).toHaveValue(number)
      await expect(checksum).toHaveValue(check)
      await idNum.fill('')
      await idNum.fill(typed)
      await expect(idNum).toHaveValue(number)
      await expect(checksum).toHaveValue(check)
    })
  }

  test('is mended in place', async ({ page }) => {
    const { idNum, checksum } = await fields(page)
    await page.keyboard.type('a1234563')

    // Back from the check character into the number.
    await checksum.click()
    await page.keyboard.press('Backspace')
    await expect(idNum).toBeFocused()
    await page.keyboard.press('Backspace')
    await expect(idNum).toHaveValue('A12345')

    await page.keyboard.press('ArrowLeft')
    await page.keyboard.press('ArrowLeft')
    await page.keyboard.type('9')
    await expect(idNum).toHaveValue('A123945')
    await expect(checksum).toBeFocused()
    await page.keyboard.type('-')
    await expect(checksum).toHaveValue('')
    await expect(checksum).toBeFocused()
  })
})

test('Chinese is left alone until a word is complete', async ({ page }) => {
  await page.goto('/kit/forms/0?lang=en')
  const chinese = page.getByLabel('Surname (Chinese)')
  await chinese.click()
  await compose(page, ['c', 'ch', 'chen'], '陳')
  await compose(page, ['d', 'da'], '大')
  await expect(chinese).toHaveValue('陳大')

  // An English field takes none of it.
  const english = page.getByLabel('Surname (English)')
  await english.click()
  await page.keyboard.type('CHAN')
  await compose(page, ['c', 'chen'], '陳')
  await expect(english).toHaveValue('CHAN')
  await page.keyboard.type(' D‘O')
  await expect(english).toHaveValue("CHAN D'O")
})

test('typing in one field draws that field alone', async ({ page }) => {
  await page.goto('/kit/forms/0?lang=en')
  const counts = async () => (await page.getByTestId('redraws').innerText()).split(': ')[1]!.split(' ').map(Number)
  const surname = page.getByLabel('Surname (English)')
  await surname.click()
  await page.keyboard.type('C')
  const before = await counts()
  await page.keyboard.type('H')
  await expect(surname).toHaveValue('CH')
  const [own, ...others] = await counts()
  expect(own).toBe(before[0]! + 1)
  expect(others).toEqual(before.slice(1))
})

test('a refused form shows its first wrong field, in words, and gives it the focus', async ({ page }) => {
  await page.goto('/kit/forms/0?lang=en')
  const surname = page.getByLabel('Surname (English)')
  await surname.fill('CHAN')
  await page.getByLabel('Given Name (English)').fill('TAI MAN')
  await page.getByLabel('Estate/ Garden').fill('WONG SHEK HOUSE')
  await expect(page.getByRole('alert')).toHaveCount(0)

  await page.getByTestId('form-submit').click()
  const hkid = page.getByLabel('HKID Card No.')
  await expect(hkid).toBeFocused()
  await expect(hkid).toBeInViewport({ ratio: 1 })
  await expect(hkid).toHaveAccessibleDescription('Please enter HKID Card No.')
  await expect(hkid).toHaveAttribute('aria-invalid', 'true')

  // What is mended loses its message at once.
  await page.keyboard.type('a1234563')
  await expect(page.getByText('Please enter HKID Card No.')).toBeHidden()
  const amount = page.getByLabel('How much do you need?')
  await amount.fill('500')
  await expect(amount).toHaveAccessibleDescription('Minimum Loan Amount is HK$1,000')
  await amount.fill('5000')
  await page.getByLabel('Mobile No.').fill('51234567')
  await page.getByLabel('Floor').fill('12')
  await expect(page.getByRole('alert')).toHaveCount(0)
  await page.getByTestId('form-submit').click()
  await expect(page.getByText('Sent 1')).toBeVisible()
})
