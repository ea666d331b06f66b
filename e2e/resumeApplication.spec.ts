import type { APIRequestContext, Browser } from '@playwright/test'
import { getFormsBefore, waitUntilApplicationStored } from './testing/applicationForms'
import { button, expect, heading, installPageClock, waitForHome, test, type Page } from './testing/fixtures'

/** The identity card and mobile number of the sample application with which these tests begin. */
const HKID = 'V7788991'
const MOBILE = '61234567'

const RESUME_LINK = 'tallyra://swa/VerifyInfoResumeApplication'

async function identify(page: Page, hkid = HKID, mobile = MOBILE) {
  await page.getByRole('textbox', { name: /^(HKID Card No.|香港身份證號碼)$/ }).fill(hkid)
  await page.getByRole('textbox', { name: /^(Mobile No.|手機號碼)$/ }).fill(mobile)
  await page.getByRole('button', { name: /^(Continue|繼續)$/ }).click()
}

const typeCode = (page: Page) =>
  page.getByRole('textbox', { name: /^(OTP Verification|一次性密碼驗證)$/ }).fill('123456')

/** Opens the app on a second phone that is connected to the same simulated lender. */
async function openOtherPhone(browser: Browser, phone: string, startLink: string) {
  const deviceId = `${phone}-2`
  const context = await browser.newContext({ extraHTTPHeaders: { 'X-DEVICE-ID': deviceId } })
  await context.addInitScript(() => {
    if (top !== self) return
    localStorage.STORAGE_FIRST_TIME_LOAD_TNC = 'TRUE'
    localStorage.STORAGE_LANGUAGE = 'tc'
  })
  const page = await context.newPage()
  await page.goto(`/?join=${phone}&phone=${encodeURIComponent(JSON.stringify({ deviceId, startLink }))}`)
  return page
}

const getStoredApplications = async (request: APIRequestContext) => (await request.get('/test/unfinished')).json()

test.beforeEach(async ({ page, request, start, resumeAt }) => {
  await start()
  await waitForHome(page)
  await resumeAt('Residential', getFormsBefore('Occupation'))
  await page.getByLabel('Flat/ Room').fill('B')
  const answer = page.waitForResponse(/applyIdv$/)
  await button(page, 'Continue').click()
  await expect(heading(page, 'Occupation')).toBeVisible()
  await (await answer).finished()
  expect(await getStoredApplications(request)).toHaveLength(1)
})

test("resumes an application on another phone by the lender's link", async ({ browser, deviceId, request }) => {
  const [{ formId, link }] = await getStoredApplications(request)

  const page = await openOtherPhone(browser, deviceId, link)
  await identify(page)
  await typeCode(page)
  await expect(page.getByText('V778899(1)')).toBeVisible()
  await button(page, '繼續申請').click()
  await expect(heading(page, '住宅地址')).toBeVisible()
  await page.getByLabel('樓').fill('14')
  await button(page, '繼續').click()
  await expect(heading(page, '職業')).toBeVisible()
  const expectedApplication = { formId, record: { residentialRoom: 'B', residentialFloor: '14' } }
  await expect.poll(() => getStoredApplications(request)).toMatchObject([expectedApplication])
  await page.context().close()
})

test('resumes an application after a restart for its own applicant only', async ({ page, start }) => {
  await start({ startLink: RESUME_LINK })
  await identify(page, 'A1234563', '60000001')
  await expect(heading(page, 'Authentication failed')).toBeVisible()
  await button(page, 'OK. I GOT IT').click()

  await identify(page)
  await typeCode(page)
  await button(page, 'PROCEED WITH APPLICATION').click()
  await expect(page.getByLabel('Flat/ Room')).toHaveValue('B')
})

test('sends a second one-time password when the lender returns the number in another format', async ({
  page,
  start,
  lender,
}) => {
  await installPageClock(page)
  await lender.changeSettings({ numberTold: 'with its country' })
  await start({ startLink: RESUME_LINK })
  await identify(page)
  await expect(page.getByText('****4567')).toBeVisible()
  await page.clock.runFor(61_000)
  await button(page, 'Resend').last().click()
  await expect(button(page, 'Resend')).toHaveCount(0)
  await typeCode(page)
  await expect(button(page, 'PROCEED WITH APPLICATION')).toBeVisible()
})

/**
 * Saves the step again. Only with this save the phone learns the number under which the lender stores the application.
 */
async function saveAgain(page: Page) {
  await button(page, 'Back').first().click()
  await button(page, 'Continue').click()
  await expect(heading(page, 'Occupation')).toBeVisible()
  await waitUntilApplicationStored(page)
}

test('offers to resume the application on home, also after a failed request', async ({ page, lender }) => {
  await saveAgain(page)
  await page.reload()
  await expect(page.getByText(/^Resume your application on or before \n?\d{4}-\d\d-\d\d$/)).toBeVisible()
  await lender.changeAnswer('api/v2/application/checkResumeApplicationProgress', { status: 500 })
  await button(page, 'RESUME NOW').click()
  await expect(page.getByText('The system is busy, please try again.')).toBeVisible()
  await button(page, 'OK').click()

  await lender.resetChanges()
  await button(page, 'RESUME NOW').click()
  await identify(page)
  await typeCode(page)
  await button(page, 'PROCEED WITH APPLICATION').click()
  await expect(page.getByLabel('Flat/ Room')).toHaveValue('B')
})

for (const [link, answer, nextScreen] of [
  ['swiftapply1', 'PROCEED WITH APPLICATION', (page: Page) => page.getByLabel('Flat/ Room')],
  ['mgm/x/FRIEND1', 'NO, START NEW APPLICATION', (page: Page) => heading(page, 'Terms & Conditions')],
] as const) {
  test(`offers to resume the application when a link to apply (${link}) starts the app`, async ({
    page,
    start,
    lender,
  }) => {
    await saveAgain(page)
    await lender.changeAnswer('api/common/sysconfig/RESUME_APPLICATION', { delay: 1000 })
    await start({ startLink: `https://www.tallyra.example/tc/${link}` })
    await identify(page)
    await typeCode(page)
    await button(page, answer).click()
    if (answer.startsWith('NO')) await button(page, 'START NEW APPLICATION').click()
    await expect(nextScreen(page)).toBeVisible()
  })
}

test("starts a new application by a link when the phone doesn't know the number of the unfinished one", async ({
  page,
  start,
}) => {
  await start({ startLink: 'https://www.tallyra.example/tc/swiftapply1' })
  await expect(page.getByText('Step 1/3')).toBeVisible()
})

test('keeps the customer in the account area when a link to apply is processed late', async ({
  page,
  start,
  lender,
  logIn,
}) => {
  await saveAgain(page)
  await lender.changeAnswer('api/common/sysconfig/RESUME_APPLICATION', { delay: 25_000 })
  await start({ startLink: 'https://www.tallyra.example/tc/swiftapply1' })
  await waitForHome(page)
  await logIn('active')
  await button(page, 'details').click()
  await expect(page.getByText('Minimum Payment')).toBeVisible()
})

test('shows on home that the application has expired, and offers a new one', async ({ page, request }) => {
  await saveAgain(page)
  await request.post('/test/clock', { data: { skip: 31 * 86_400 } })
  await page.reload()
  await expect(heading(page, 'Application Expired')).toBeVisible()
  await button(page, 'OK. I GOT IT').click()
  await button(page, 'APPLY NOW').click()
  await expect(page.getByText('Step 1/3')).toBeVisible()
})

test('starts a new application when the resumed one has expired', async ({ page, request, start }) => {
  await request.post('/test/clock', { data: { skip: 31 * 86_400 } })
  await start({ startLink: RESUME_LINK })
  await identify(page)
  await typeCode(page)
  await expect(heading(page, 'Application Expired')).toBeVisible()
  await button(page, 'OK. I GOT IT').click()
  await expect(heading(page, 'Terms & Conditions')).toBeVisible()
})

test('lets the applicant close the alert about an expired application and a late alert below it', async ({
  page,
  request,
  start,
  lender,
}) => {
  await request.post('/test/clock', { data: { skip: 31 * 86_400 } })
  await lender.changeAnswer('api/application/getAvailablePromoCode', { status: 401, held: true })
  const record = '**/getResumeApplication'
  await page.route(record, async route => {
    await expect(heading(page, 'New login alert')).toBeVisible()
    await route.continue()
  })
  await start({ startLink: RESUME_LINK })
  await identify(page)
  const isAsked = page.waitForRequest(record)
  await typeCode(page)
  await isAsked
  await lender.resetChanges()
  await expect(heading(page, 'Application Expired')).toBeVisible()
  await button(page, 'OK. I GOT IT').click()
  await button(page, 'OK, I GOT IT').click()
  await expect(heading(page, 'Account Login')).toBeVisible()
})

for (const [device, nextScreen] of [
  ['ios-phone', 'Terms & Conditions'],
  // Tablets skip the terms, because these lead to the identity check, which tablets don't offer.
  ['ios-tablet', 'How to contact you?'],
] as const) {
  test(`lets the applicant replace the unfinished application by a new one (${device})`, async ({
    page,
    request,
    start,
  }) => {
    await start({ startLink: RESUME_LINK, device })
    await identify(page)
    await typeCode(page)
    await button(page, 'NO, START NEW APPLICATION').click()
    await button(page, 'NOT NOW').click()
    await button(page, 'NO, START NEW APPLICATION').click()
    await button(page, 'START NEW APPLICATION').click()
    await expect(heading(page, nextScreen)).toBeVisible()
    expect(await getStoredApplications(request)).toMatchObject([{ progress: 'REJECTED' }])
  })
}
