import { button, expect, heading, getHomeButton, waitForHome, test, type Page } from './testing/fixtures'

const getTopics = (page: Page) => page.evaluate(() => [...phone.topics].sort())

const pushMessage = {
  messageId: 'm1',
  notification: { title: 'Friends share rewards', body: 'Have a look' },
  data: { deeplink: 'https://go.tallyra.example/friends' },
}

test('shows a push message while the app is open, and opens its screen on a tap', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await page.evaluate(message => phone.receiveMessage(message), pushMessage)
  await page.getByRole('button', { name: 'Friends share rewards Have a look' }).click()
  await expect(heading(page, 'Members get members')).toBeVisible()

  await page.evaluate(() =>
    phone.receiveMessage({ messageId: 'm2', notification: { title: 'New branch' }, data: { ovfScreen: 'ContactUs' } }),
  )
  await page.getByRole('button', { name: 'New branch' }).click()
  await expect(heading(page, 'Contact Us')).toBeVisible()
})

for (const [name, data, title] of [
  ['a short link', pushMessage.data, 'Members get members'],
  ['a screen', { ovfScreen: 'ContactUs' }, 'Contact Us'],
] as const) {
  test(`starts the app at the target of a push message with ${name}`, async ({ page, start }) => {
    await start({ startMessage: { data } })
    await expect(heading(page, title)).toBeVisible()
    await button(page, 'Back').first().click()
    await expect(getHomeButton(page).or(button(page, 'Document Submission')).first()).toBeVisible()
  })
}

test("subscribes to messages in the app's language, and to none while notifications are switched off", async ({
  page,
  start,
}) => {
  await start()
  await expect.poll(() => getTopics(page)).toEqual(['all', 'en'])
  await page.evaluate(() => {
    phone.leaveApp()
    phone.set({ notificationsAllowed: false })
    phone.returnToApp()
  })
  await expect.poll(() => getTopics(page)).toEqual([])
  await page.evaluate(() => {
    phone.leaveApp()
    phone.set({ notificationsAllowed: true })
    phone.returnToApp()
  })
  await expect.poll(() => getTopics(page)).toEqual(['all', 'en'])
})

test('replaces the subscription by one in the new language when the language changes', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await expect.poll(() => getTopics(page)).toEqual(['all', 'en'])
  await button(page, 'Menu').click()
  await button(page, 'Language').click()
  await page.getByRole('radio', { name: '中文' }).click()
  await expect.poll(() => getTopics(page)).toEqual(['all', 'tc'])
})
