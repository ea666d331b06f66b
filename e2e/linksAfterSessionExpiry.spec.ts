import { expect, heading, openScreen, waitForHome, test, type Page } from './testing/fixtures'

const OFFER = 'https://www.tallyra.example/en/loan-offer/SWA1/nonce-SWA1'
const SHORT = 'https://go.tallyra.example/offer'

type Entry = { link?: string; notification?: string; delayMs?: number }
const ENTRIES = {
  'by a link': { link: OFFER },
  'by a short link': { link: SHORT },
  'by a notification': { notification: OFFER },
  // The app may already have found out that the session has expired.
  'by a notification that the phone reports late': { notification: OFFER, delayMs: 60 },
  'by a notification that the phone reports very late': { notification: SHORT, delayMs: 2500 },
} satisfies Record<string, Entry>

/** Simulates that the user returns to the app two hours later, by a link or a notification. */
async function returnToApp(page: Page, entry: Entry) {
  await page.evaluate(() => phone.leaveApp())
  await page.clock.setSystemTime(await page.evaluate(() => Date.now() + 2 * 3_600_000))
  await page.evaluate(({ link, notification, delayMs }: Entry) => {
    const tap = () => phone.tapMessage({ data: { deeplink: notification! } })
    if (link) phone.openLink(link)
    if (notification && !delayMs) tap()
    phone.returnToApp()
    if (delayMs) setTimeout(tap, delayMs)
  }, entry)
}

/** Checks that the offer's login form stays usable: no session alert covers it, and no redirect replaces it. */
async function fillInOfferLogin(page: Page) {
  const card = page.getByRole('textbox', { name: 'HKID Card No.' })
  await card.fill('A123456')
  await page.clock.fastForward('00:15')
  await heading(page, 'Loan Offer').click({ trial: true })
  await expect(card).toHaveValue('A123456')
}

test.beforeEach(async ({ page, start, request, expectFailure }) => {
  expectFailure('api/user/')
  await request.patch('/test/applications/SWA1', { data: { stage: 'LOAN_OFFER_STAGE' } })
  await request.put('/test/short-links/offer', { data: { deeplinkUrl: OFFER } })
  await page.clock.install()
  await start()
  await waitForHome(page)
})

for (const [name, entry] of Object.entries(ENTRIES))
  test.describe(`opens the loan offer when the customer returns ${name} after the session has expired`, () => {
    test('from the account home', async ({ page, logIn, request, lender }) => {
      await logIn('active')
      await expect(heading(page, 'Available Credit Limit')).toBeVisible()
      // The login and the account home each request the account. Wait for both, because no request can last for hours.
      const getAccountResponses = async () =>
        (await lender.getCalls()).filter(call => call.path.endsWith('api/user/info') && call.status)
      await expect.poll(getAccountResponses).toHaveLength(2)
      await request.post('/test/clock', { data: { skip: 2 * 3600 } })
      await returnToApp(page, entry)
      await fillInOfferLogin(page)
    })

    test('from an account form', async ({ page, logIn, request }) => {
      await logIn('active')
      await openScreen(page, 'FundTransfer')
      await page.getByRole('textbox', { name: /^How much/ }).fill('500')
      await request.post('/test/clock', { data: { skip: 2 * 3600 } })
      await returnToApp(page, entry)
      await fillInOfferLogin(page)
    })
  })

test('closes an expired application when the applicant returns by a link', async ({ page, resumeAt }) => {
  await resumeAt('PersonalInfo')
  await expect(heading(page, 'Personal Information')).toBeVisible()
  await returnToApp(page, ENTRIES['by a link'])
  await fillInOfferLogin(page)
  await expect(page.getByText('Personal Information')).toHaveCount(0)
})
