import { button, expect, openScreen, waitForHome, test } from './testing/fixtures'

test('shows the branches on a map and in a list, and lets a visitor call one', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await openScreen(page, 'ContactUs')
  const map = page.getByLabel('Branch Address', { exact: true })
  await expect(map.getByRole('button', { name: 'Central' })).toBeInViewport()

  await button(page, 'Area All').click()
  await button(page, 'Kowloon').click()
  await expect(map.getByRole('button', { name: 'Central' })).toBeHidden()
  await expect(map.getByRole('button', { name: 'Tsim Sha Tsui' })).toBeInViewport()
  // Swiping the branch cards moves the map to the branch in front.
  await page.getByText('Tsim Sha Tsui', { exact: true }).hover()
  await page.mouse.wheel(330, 0)
  await expect(map.getByRole('button', { name: 'Mong Kok' })).toBeInViewport()

  await button(page, 'List').click()
  await button(page, 'Mong Kok').click()
  await expect(page.getByText('Mon - Fri:')).toBeVisible()
  await button(page, 'Call Mong Kok').click()
  await expect(page.getByText(/\+852\d{8}/)).toBeVisible()
})

for (const body of ['<html>Bad Gateway</html>', { status: { status: 200 }, data: { en: [], tc: [] } }]) {
  test(`loads the branches on the Contact Us screen when the start got ${JSON.stringify(body)}`, async ({
    page,
    start,
    lender,
  }) => {
    await lender.changeAnswer('api/v2/common/branches', { body })
    await start()
    await waitForHome(page)
    const calls = async () => (await lender.getCalls()).filter(({ path }) => path.endsWith('/branches'))
    const { length } = await calls()
    await openScreen(page, 'ContactUs')
    // The screen requests the branches again when it opens.
    await expect.poll(async () => (await calls()).slice(length).some(({ status }) => status)).toBe(true)
    await expect(button(page, 'Please try again')).toBeVisible()
    await lender.resetChanges()
    await button(page, 'Please try again').click()
    await expect(page.getByRole('button', { name: 'Central' }).first()).toBeVisible()
  })
}
