import { button, chooseFile, expect, test, type Page } from '../testing/fixtures'

const region = (page: Page, name: string) => page.getByRole('region', { name, exact: true })

async function choose(page: Page, source: string, file: { name: string; mimeType: string; buffer: Buffer }) {
  await button(page, 'Add Address Proof').click()
  await chooseFile(page, source, file)
}

test('documents can be added, viewed and removed, and invalid ones show an error', async ({ page }) => {
  await page.goto('/kit/uploads?lang=en')
  const card = region(page, 'Nothing yet')
  const picture = await page.screenshot({ clip: { x: 0, y: 0, width: 60, height: 60 } })
  await choose(page, 'From photo library', { name: 'letter.png', mimeType: 'image/png', buffer: picture })
  await expect(card.getByText('1 Uploaded')).toBeVisible()
  await expect(button(page, 'addressproof_1.jpeg')).toBeVisible()

  await choose(page, 'Document', { name: 'a.heic', mimeType: 'image/heic', buffer: picture })
  await expect(card.getByText('File format is limited to jpg/ png/ pdf')).toBeVisible()
  await choose(page, 'Document', { name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(5_242_881, 7) })
  await expect(card.getByText('Max. file size of each file is up to 5MB')).toBeVisible()
  await expect(card.getByText('1 Uploaded')).toBeVisible()

  await button(page, 'addressproof_1.jpeg').dblclick()
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await button(page, 'Close').click()
  await button(page, 'Remove addressproof_1.jpeg').click()
  await expect(card.getByText('1 Uploaded')).toBeHidden()
})

test('without camera permission the app offers the settings, and a full list accepts no more documents', async ({
  page,
}) => {
  await page.goto('/kit/uploads?lang=en')
  await page.evaluate(() => phone.set({ permissions: { ...phone.conditions.permissions, camera: 'blocked' } }))
  await button(page, 'Add Address Proof').click()
  await button(page, 'Take photo').click()
  await expect(page.getByText(/Allow app to access Camera$/)).toBeVisible()
  await button(page, 'DISAGREE').click()

  await button(page, 'Add Other Document').click()
  await expect(page.getByText('Max. 10 files upload each time')).toBeVisible()
})

test('the sheet closes if no photo is picked, and stays open if no document is picked', async ({ page }) => {
  await page.goto('/kit/uploads?lang=en')
  const sheet = page.getByRole('dialog')
  for (const [source, answer, isOpen] of [
    ['Take photo', null, false],
    ['Take photo', new Error('The camera is taken'), false],
    ['From photo library', null, false],
    ['Document', null, true],
  ] as const) {
    await button(page, 'Add Address Proof').click()
    await page.evaluate(left => phone.answer('file', left), answer)
    await button(page, source).click()
    await expect(sheet).toHaveCount(isOpen ? 1 : 0)
  }
})

test('a second tap opens no second file picker while the first is open', async ({ page }) => {
  await page.goto('/kit/uploads?lang=en')
  let pickers = 0
  page.on('filechooser', () => pickers++)
  await button(page, 'Add Address Proof').click()
  await button(page, 'Document').click()
  await expect.poll(() => pickers).toBe(1)
  await page.waitForTimeout(300)
  await button(page, 'From photo library').click()
  await page.waitForTimeout(300)
  expect(pickers).toBe(1)
})
