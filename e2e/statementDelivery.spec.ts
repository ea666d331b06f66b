/*
 * Checks how a customer changes the delivery of statements and the e-mail address for them. The
 * tests log in, bring the app to the preference screen, and make the simulated lender accept,
 * refuse, delay or lose the changes. The app may report success only for a change that the lender
 * has taken over, and the "Existing Method" label must follow the lender's state.
 */
import { setZolvaUpdateEmailSuccess } from '../src/account/zolvaSlice'
import { button, expect, heading, openScreen, waitForHome, test, type Page } from './testing/fixtures'

/**
 * `exact` applies to strings only: 'SMS' doesn't match an option that also says "Existing Method",
 * whereas a pattern can match part of the name.
 */
const option = (page: Page, name: string | RegExp) => page.getByRole('radio', { name, exact: true })
const UPDATED = 'UPDATE SUCCESSFULLY'

test('offers statements by e-mail once the customer has added an address', async ({ page, start, logIn }) => {
  await start()
  await waitForHome(page)
  await logIn('active')
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  // The action is created here and passed as plain data, because the callback in the browser can't
  // reach this import.
  await page.evaluate(
    action => phone.takeShortcut({ actions: [action], screen: 'ZolvaNotificationPreference' }),
    setZolvaUpdateEmailSuccess({ data: { email: '' } }),
  )
  await expect(option(page, /SMS.*Existing Method/)).toBeChecked()
  await expect(option(page, 'Email')).toBeDisabled()
  // The pattern finds the option that combines both methods, which needs an address too.
  await expect(option(page, /&/)).toBeDisabled()

  await button(page, 'Add email address').click()
  await button(page, 'Save').click()
  await expect(page.getByText('Email Address is invalid')).toBeVisible()
  await page.getByLabel('E-mail Address').pressSequentially('mei@gm', { delay: 200 })
  await button(page, 'gmail.com').click()
  await button(page, 'Save').click()
  await expect(page.getByText('mei@gmail.com')).toBeVisible()
  await expect(button(page, 'Add email address')).toBeHidden()
  // Adding an address must not change the delivery method by itself.
  await expect(option(page, /SMS.*Existing Method/)).toBeChecked()

  await option(page, /&/).click()
  await button(page, 'Submit').click()
  await expect(heading(page, UPDATED)).toBeVisible()
  await expect(page.getByText('mei@gmail.com').last()).toBeVisible()
  await button(page, 'Back to Zolva').click()
  await openScreen(page, 'ZolvaNotificationPreference')
  // Opening the screen again shows that the submitted method has become the existing one.
  await expect(option(page, /&.*Existing Method/)).toBeChecked()
})

test('reports no update that the lender has refused or never received', async ({ page, start, logIn, lender }) => {
  await start()
  await waitForHome(page)
  await logIn('active')
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  // The refusal is in the body's own status, so the app has to read it there.
  const refusal = { body: { status: { status: 500 }, data: null } }
  await lender.changeAnswer('api/user/statement/updateReceivingMethod', refusal)
  await lender.changeAnswer('api/user/statement/updateEmail', refusal)

  await openScreen(page, 'ZolvaNotificationPreference')
  await option(page, 'Email').click()
  await button(page, 'Submit').click()
  await expect(page.getByText('The system is busy, please try again.')).toBeVisible()
  await button(page, 'OK').click()
  // A refused update keeps the customer's choice, so that it can be submitted again.
  await expect(option(page, 'Email')).toBeChecked()
  await expect(heading(page, UPDATED)).toBeHidden()

  await openScreen(page, 'ChangeEmailAddress')
  const address = page.getByLabel('New Email')
  await address.fill('new@tallyra.hk')
  await button(page, 'Save').click()
  await expect(page.getByText('The system is busy, please try again.')).toBeVisible()
  await button(page, 'OK').click()

  // Ends the refusals first, so that the next failure comes from the connection alone.
  await lender.resetChanges()
  await page.evaluate(() => phone.set({ online: false }))
  await button(page, 'OK').click()
  await button(page, 'Save').click()
  await expect(page.getByRole('alertdialog')).toContainText('No network available')
  await button(page, 'OK').click()
  // The typed address must survive both the refusal and the lost connection.
  await expect(address).toHaveValue('new@tallyra.hk')

  // Pressing Enter again and again until the screen closes must send the request only once.
  await page.evaluate(() => phone.set({ online: true }))
  // Sixteen presses of 110 ms take at least 1760 ms, longer than this delay. So Enter is pressed
  // both while the request is pending and after its response.
  await lender.changeAnswer('api/user/statement/updateEmail', { delay: 1200 })
  const sent = async () =>
    (await lender.getCalledPaths()).filter(path => path === 'api/user/statement/updateEmail').length
  // The refused attempt is already among the calls, so the test compares with this count and not
  // with a fixed number.
  const before = await sent()
  await button(page, 'Save').focus()
  // On a busy machine, the key presses take longer than the toast is visible. So this starts to wait for the toast
  // before them.
  const toastShown = expect(page.getByText('Email has been updated')).toBeVisible()
  for (let press = 0; press < 16; press++) await page.keyboard.press('Enter', { delay: 110 })
  await toastShown
  await expect(heading(page, 'Update Email Address')).toBeHidden()
  expect(await sent()).toBe(before + 1)
})

test('shows the new delivery method when the response to its change was lost', async ({
  page,
  start,
  logIn,
  lender,
}) => {
  await start()
  await waitForHome(page)
  await logIn('active')
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  await openScreen(page, 'ZolvaNotificationPreference')
  // The lender carries out the change, but the phone doesn't learn of it. Only this one response
  // is lost, so later requests work normally.
  await lender.changeAnswer('api/user/statement/updateReceivingMethod', { times: 1, answer: 'lost' })
  await lender.changeAnswer('api/user/info', { delay: 500 })
  await option(page, 'Email').click()
  await button(page, 'Submit').click()
  await button(page, 'Check now').click()
  // Submit alone couldn't confirm the change; the label appears after "Check now" has asked the
  // lender.
  await expect(option(page, /Email.*Existing Method/)).toBeChecked()

  // The lender sends `null` for a missing e-mail address.
  await page.evaluate(
    action => phone.takeShortcut({ actions: [action], screen: 'ZolvaNotificationPreference' }),
    setZolvaUpdateEmailSuccess({ data: { email: null as never } }),
  )
  // Without an address, the selection falls back to SMS. The exact name also shows that SMS isn't
  // the existing method, so submitting it is a real change.
  await expect(option(page, 'SMS')).toBeChecked()
  await button(page, 'Submit').click()
  await expect(heading(page, UPDATED)).toBeVisible()
})
