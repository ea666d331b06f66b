import { otpRequestReducer } from '../src/core/otpSlice'
import { updateIdvToBackend } from '../src/application/idvSlice'
import { getFormsBefore } from './testing/applicationForms'
import { button, expect, heading, openScreen, waitForHome, test } from './testing/fixtures'

test('finds the home address by a part of it, and saves the completed address', async ({
  page,
  start,
  resumeAt,
  lender,
}) => {
  await start()
  await waitForHome(page)
  // This floor belongs to an earlier address. Choosing an address from the search results clears it.
  await resumeAt('Residential', { residentialInfo: { floor: '3' } })
  await expect(heading(page, 'Residential Information')).toBeVisible()

  await page.getByPlaceholder('Search by Estate/Block').fill('Willow')
  await page.getByRole('radio').first().click()
  await page.getByRole('radio').first().click()
  await page.getByLabel('Flat/ Room').fill('B')
  await test.step('shows the error of an empty field and moves the focus there', async () => {
    await button(page, 'Continue').click()
    await expect(page.getByLabel('Floor')).toBeFocused()
    await expect(page.getByText('Please enter Floor')).toBeVisible()
  })
  await page.getByLabel('Floor').fill('12')
  await page.getByRole('button', { name: 'Type of Residence' }).click()
  await page.getByRole('radio', { name: 'Rented' }).click()
  await expect(page.getByText('ROOM/FLAT B, 12/F, WILLOW TOWER')).toBeVisible()
  await button(page, 'Continue').click()
  await expect(heading(page, 'Occupation')).toBeVisible()
  const findSaveRequest = async () => (await lender.getCalls()).find(({ path }) => path.endsWith('applyIdv'))
  await expect.poll(async () => (await findSaveRequest())?.status).toBe(200)
})

test('shows a long address in full when the applicant returns to it after the window was resized', async ({
  page,
  start,
  resumeAt,
}) => {
  await start()
  await waitForHome(page)
  const address = { estateOrGarden: 'Wong Shek House, Po Tat Estate, Phase 2', blockOrTower: 'Tower 3' }
  const { residentialInfo, ...others } = getFormsBefore('Occupation')
  await resumeAt('Residential', { ...others, residentialInfo: { ...residentialInfo, ...address } })
  await button(page, 'Continue').click()
  await expect(heading(page, 'Occupation')).toBeVisible()
  const estate = page.getByLabel('Estate/ Garden')
  await expect(estate).toBeHidden()
  const observed = await estate.evaluateHandle(box => {
    const observed = { blank: false }
    const checkFrame = () => {
      observed.blank ||= box.clientWidth > 0 && box.clientHeight === 0
      requestAnimationFrame(checkFrame)
    }
    checkFrame()
    return observed
  })
  await page.setViewportSize({ width: 300, height: 600 })
  await button(page, 'Back').first().click()
  for (const name of ['Estate/ Garden', 'Block/ Tower']) {
    const field = page.getByLabel(name)
    await expect(field).toBeVisible()
    await expect.poll(() => field.evaluate(box => box.scrollHeight - box.clientHeight)).toBe(0)
  }
  expect(await observed.jsonValue(), 'at any moment').toEqual({ blank: false })
})

test('opens the next step although an alert appears during the check of a one-time password', async ({
  page,
  start,
  lender,
}) => {
  await start()
  await waitForHome(page)
  const target = { countryCode: '852', mobileNo: '60000001', usage: 'SWA', nextPage: 'LoanRequest' } as const
  await page.evaluate(action => phone.takeShortcut({ actions: [action], screen: 'OtpPage' }), otpRequestReducer(target))
  await expect(page.getByText(/^[A-Z] [A-Z] [A-Z] -/)).toBeVisible()

  await lender.changeAnswer('api/v2/otp/verify', { delay: 1000, times: 1 })
  await page.getByRole('textbox', { name: 'OTP Verification' }).fill('123456')
  await openScreen(page, 'AlertPopUp')
  await button(page, 'OK').click()
  await expect(heading(page, 'Loan Information')).toBeVisible()
  await expect(page.getByRole('textbox', { name: 'OTP Verification', includeHidden: true })).toHaveCount(0)
})

test('refuses a second application at the next step, also after a restart, and returns home', async ({
  page,
  start,
  resumeAt,
  lender,
}) => {
  await start()
  await waitForHome(page)
  await resumeAt('Residential', getFormsBefore('Occupation'))
  const application = updateIdvToBackend({
    contactValues: { mobilePhoneNo: '61234567' },
    loanValues: { loanAmount: 50_000, repayTenor: '12' },
    hkidValues: { hkid: { idNum: 'V778899', checksum: '1' } },
    formStatus: 'complete',
    stepName: 'Preview',
  })
  await page.evaluate(action => phone.takeShortcut({ actions: [action], screen: 'Residential' }), application)
  const findSaveRequests = async () => (await lender.getCalls()).filter(({ path }) => path.endsWith('applyIdv'))
  await expect.poll(async () => (await findSaveRequests()).map(({ status }) => status)).toEqual([200])
  await button(page, 'Back').click()

  for (const isNewStart of [false, true]) {
    if (isNewStart) await page.reload()
    await button(page, 'Ok, I got it').click()
    await waitForHome(page)
    await resumeAt('Residential', getFormsBefore('Occupation'))
    await button(page, 'Continue').click()
    await button(page, 'OK. I GOT IT').click()
    await waitForHome(page)
  }
  expect(await findSaveRequests()).toHaveLength(1)
})
