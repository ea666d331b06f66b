/*
 * Checks that several people can use one phone for their loans without seeing or sending each
 * other's data. Before each test, the owner's application SWA1 goes into the phone's storage, and
 * the simulated lender gets an offer for SWA1 and two loans of a second customer, GUEST1 and
 * GUEST2. The tests then open links or log in, and look at the texts on the screen and at the
 * calls that the lender has recorded. Since 120,000, 90,000 and 75,000 each belong to one loan, an
 * amount tells whose loan is shown.
 */
import type { Page } from '@playwright/test'
import type { Application } from '../gateway/content/applications'
import { selectDateOfBirth, typeOneTimePassword } from './testing/identityForm'
import {
  button,
  chooseFile,
  goHomeAndWaitForStatus,
  expect,
  heading,
  openScreen,
  pressUntilVisible,
  waitForHome,
  openScreenByNotification,
  test,
} from './testing/fixtures'

/** Simulates that the owner of this phone has applied for a loan on it. */
function storeApplication() {
  // An init script runs in each frame and again after each reload. The flag keeps a later run from
  // overwriting what the app has stored since then.
  if (top !== self || localStorage.hasApplied) return
  localStorage.hasApplied = 'TRUE'
  // The function is serialized and runs in the browser, so it can't use constants of this module
  // and must contain its values itself.
  const key = { referenceNumber: 'SWA1', nonce: 'nonce-SWA1', nonceCreateDate: '2024-12-01T09:00:00.000Z' }
  const known = { customerId: 'A123456-3', dob: '1990-03-15', mobile: '60000001', progress: 60 }
  // The stored stage is older than the one that `beforeEach` gives SWA1 at the lender, so the
  // offer can't come from this record alone.
  localStorage.LOAN_APPLICATION_DATA = JSON.stringify({ ...key, ...known, stage: 'LOAN_PROCESSING_STAGE' })
}
const OWNERS_OFFER = { stage: 'LOAN_OFFER_STAGE', loanAmount: 120_000, installmentTerm: 24 } as const

/**
 * The part after the hyphen is the card's check digit. The identity form gets the same number
 * without the hyphen, as C7654322.
 */
const SECOND_CUSTOMER = { borrowerName: 'WONG KA HO', customerId: 'C765432-2', dob: '1985-11-02', mobile: '60000002' }

async function identifySecondCustomer(page: Page) {
  await page.getByRole('textbox', { name: 'HKID Card No.' }).pressSequentially('C7654322')
  await selectDateOfBirth(page, SECOND_CUSTOMER.dob)
}

/**
 * Ends when GUEST2's amount is visible, so callers can go on with the offer at once, for example
 * with `acceptOffer`.
 */
async function findOffer(page: Page, link: string) {
  await openLink(page, link)
  await identifySecondCustomer(page)
  await page.getByRole('textbox', { name: 'Mobile No.' }).fill(SECOND_CUSTOMER.mobile)
  await submitButton(page).click()
  await typeOneTimePassword(page)
  await expect(page.getByText('75,000')).toBeVisible()
}

/**
 * Needs an open offer. Retries the slider until the offer counts as accepted, then gives the bank
 * account and confirms the summary.
 */
async function acceptOffer(page: Page) {
  const slider = button(page, 'SLIDE TO ACCEPT')
  await expect(slider).toBeVisible()
  // The slider ignores input until the offer has been visible for a moment.
  await expect(async () => {
    // A previous press may have worked late, so the slider can be gone in a later round. The short
    // timeout keeps a press on a vanishing slider from using up the time for further rounds.
    if (await slider.isVisible()) await slider.press('Enter', { timeout: 1000 })
    await expect(page.getByText('Offer Accepted!')).toBeVisible({ timeout: 2000 })
  }).toPass()
  await submitButton(page).click()
  await page.getByRole('textbox', { name: 'Bank Account No.' }).fill('123456789')
  await submitButton(page).click()
  await button(page, 'Confirm & Submit').click()
}

/**
 * The callback runs in the browser, where `phone` is a global, so the link has to be passed as an
 * argument.
 */
const openLink = (page: Page, link: string) => page.evaluate(url => phone.openLink(url), link)
/**
 * Several forms can be in the document at once; the last one is taken.
 */
const submitButton = (page: Page) => page.getByTestId('form-submit').last()
/**
 * Home has a button with the same name, so the search is limited to the alert.
 */
const checkOffer = (page: Page) => page.getByRole('alertdialog').getByRole('button', { name: 'CHECK OFFER' })

// The lender's data and the init script must be in place before the app starts, because its first
// screen already depends on them. Each test begins after the owner's offer has been shown and
// closed.
test.beforeEach(async ({ page, request, start }) => {
  const applications: Record<string, Partial<Application>> = {
    SWA1: OWNERS_OFFER,
    GUEST1: { ...SECOND_CUSTOMER, stage: 'LOAN_CONFIRMATION_STAGE', loanAccountNo: '10610000555', loanAmount: 90_000 },
    GUEST2: { ...SECOND_CUSTOMER, stage: 'LOAN_OFFER_STAGE', loanAccountNo: '10610000666', loanAmount: 75_000 },
  }
  for (const [referenceNumber, data] of Object.entries(applications)) {
    // Checks each answer, so that a failed preparation shows up here and not as a puzzling failure
    // in a test.
    expect((await request.patch(`/test/applications/${referenceNumber}`, { data })).ok()).toBe(true)
  }
  await page.addInitScript(storeApplication)
  await start()
  await expect(heading(page, 'Your Offer is Ready')).toBeVisible()
  await button(page, 'Close').last().click()
})

test("shows a second customer their own loan on a phone that stores another customer's application", async ({
  page,
}) => {
  // The number at the end is GUEST1's `loanAccountNo`, which is why 90,000 is expected and not the
  // 75,000 of GUEST2.
  await openLink(page, 'tallyra://swa/LoanOffer/STLLoanConfirmation/10610000555')
  await identifySecondCustomer(page)
  await submitButton(page).click()
  await typeOneTimePassword(page)
  await expect(page.getByText(SECOND_CUSTOMER.borrowerName)).toBeVisible()
  await expect(page.getByText('HK$ 90,000')).toBeVisible()
  await openLink(page, 'tallyra://swa/HomeScreen/')
  // The owner's offer must still be on home after the second customer's visit.
  await expect(button(page, 'CHECK OFFER')).toBeEnabled()
})

test("finds the second customer's offer by a link without a reference number", async ({ page }) => {
  // Without a number in the link, only the identity leads to the loan. The customer has two, and
  // `findOffer` expects the one in the offer stage, GUEST2.
  await findOffer(page, 'tallyra://swa/LoanOffer/LoginLoanOffer')
})

test("sends only the owner's data with the owner's offer after a second customer has viewed their own", async ({
  page,
  lender,
}) => {
  await findOffer(page, 'https://www.tallyra.example/en/loan-offer/GUEST2/nonce-GUEST2')
  await goHomeAndWaitForStatus(page, () => openLink(page, 'tallyra://swa/HomeScreen/'))
  await button(page, 'CHECK OFFER').click()
  await checkOffer(page).click()
  await expect(page.getByText('120,000')).toBeVisible()
  // The second customer's amount must not remain visible with the owner's offer.
  await expect(page.getByText('75,000')).toBeHidden()
  await acceptOffer(page)
  await chooseFile(page)
  await expect(page.getByText('1 Uploaded')).toBeVisible()
  await submitButton(page).click()
  await expect(page.getByText('Validation in progress....')).toBeVisible()
  await expect(page.getByText('SWA1')).toBeVisible()

  // The newest call is the one that carries the uploaded document, so earlier calls to the same
  // path are left out.
  const sent = (await lender.getCalls()).filter(({ path }) => path.endsWith('/loanApprovalResult')).at(-1)
  // The mobile number and date of birth are those from `storeApplication`. Those of the second
  // customer would be 60000002 and 1985-11-02.
  const value = { requestType: 'NONCE', referenceNumber: 'SWA1', mobile: '60000001', dob: '1990-03-15' }
  expect(sent?.parts).toMatchObject([{ name: 'doc' }, { name: 'request', value }])
  // `toMatchObject` accepts additional properties, so the absence of a token needs its own check.
  expect(sent?.parts?.[1]).not.toHaveProperty('value.token')
})

test('shows the current status of a loan when an old link opens, also above another screen', async ({
  page,
  request,
}) => {
  // Changes the loan only at the lender, after the app has already shown it as an offer. The link
  // must therefore lead to the new stage.
  await request.patch('/test/applications/SWA1', { data: { stage: 'LOAN_WAIT_FOR_DB_STAGE' } })
  await openLink(page, 'https://www.tallyra.example/en/loan-offer/SWA1/nonce-SWA1')
  await expect(heading(page, 'Money on the way')).toBeVisible()
  await button(page, 'Ok, I got it').click()
  // Puts another screen on top, so that the next link has to open above it.
  await openScreenByNotification(page, 'ContactUs')
  await expect(heading(page, 'Contact Us')).toBeVisible()
  await openLink(page, 'https://www.tallyra.example/en/loan-offer/GUEST1/nonce-GUEST1')
  await expect(heading(page, 'Confirmation Before Disbursement')).toBeVisible()
  await button(page, 'Close').last().click()
  await expect(page.getByText('We are transferring the cash to you')).toBeVisible()
})

// `beforeEach` creates GUEST1 but not GONE1, so the late response covers both a known and an
// unknown loan.
for (const [loan, number] of [
  ['a loan', 'GUEST1'],
  ['a loan that the lender no longer knows', 'GONE1'],
] as const) {
  test(`ignores a late response about ${loan} once a customer has logged in`, async ({ page, lender, logIn }) => {
    await openScreenByNotification(page, 'ContactUs')
    await expect(heading(page, 'Contact Us')).toBeVisible()
    // The answer is held back before the link opens, so that the login overtakes it.
    // `resetChanges` below releases it once the customer is back on home.
    await lender.changeAnswer('api/loanOffer/getCurrentStage', { held: true })
    await openLink(page, `https://www.tallyra.example/en/loan-offer/${number}/nonce-${number}`)
    await waitForHome(page)
    await logIn('active')
    await button(page, 'Back to Swiftapply').click()
    await waitForHome(page)
    await lender.resetChanges()
    await button(page, 'CHECK OFFER').click()
    // The owner's offer must open, whatever the late response said about the other loan.
    await expect(heading(page, 'Your Offer is Ready')).toBeVisible()
  })
}

test('allows a new application when the lender no longer knows the old one', async ({ page, lender }) => {
  // Home requests the application's status whenever it opens.
  await button(page, 'Notifications').click()
  await expect(heading(page, 'Notifications')).toBeVisible()
  // The call itself succeeds with status 200; `resultStatus` alone says that the application is
  // unknown.
  await lender.changeAnswer('api/loanOffer/getCurrentStage', {
    body: { status: { status: 200 }, data: { resultStatus: '1' } },
  })
  await button(page, 'Back').first().click()
  await expect(page.getByText('Your Application has been expired')).toBeVisible()
  await page.getByRole('alertdialog').getByRole('button', { name: 'APPLY NOW' }).click()
  await expect(page.getByText('Step 1/3')).toBeVisible()
})

/**
 * The identity cards of the family: the mother has an account and an offer, the father an offer, the son an unfinished
 * application.
 */
const IDENTITY_CARDS = ['A123456', 'C765432', 'Z683365']

// The steps share one page and build on each other, so their order matters: each person finds what
// the previous ones left on the phone. The checks at the end cover the calls of all steps.
test('keeps the data of a family apart that shares one phone', async ({ page, request, lender, logIn }) => {
  const logOut = async () => {
    await openScreen(page, 'HomeScreen')
    await button(page, 'Menu').click()
    await button(page, 'Logout').click()
    await button(page, 'Yes, I want to Logout').click()
  }

  await test.step('the mother checks a transfer whose response was lost, although a notification opens another screen', async () => {
    await logIn('active')
    await openScreen(page, 'FundTransfer')
    await page.getByRole('textbox').first().fill('4321')
    // Only the first response gets lost. The single `fundTransfer` call expected at the end shows
    // that "Check now" looks the transfer up and doesn't send it again.
    await lender.changeAnswer('api/account/fundTransfer', { answer: 'lost', times: 1 })
    const transfer = page.getByRole('button', { name: /^transfer now$/i })
    await pressUntilVisible(submitButton(page), transfer)
    await pressUntilVisible(transfer, heading(page, 'Please check first'))
    await openScreenByNotification(page, 'ContactUs')
    await button(page, 'Check now').click()
    await expect(page.getByText('-$4,321')).toBeVisible()
    await expect(heading(page, 'Contact Us')).toBeHidden()
    await logOut()
  })

  await test.step("the father accepts his offer, and its result doesn't interrupt his son", async () => {
    await findOffer(page, 'https://www.tallyra.example/en/loan-offer/GUEST2/nonce-GUEST2')
    // Delays the first result by three seconds, so that it arrives when the son's link has already
    // opened.
    await lender.changeAnswer('api/v2/loanOffer/loanApprovalResult', { delay: 3000, times: 1 })
    await acceptOffer(page)
    const record = {
      ...{ customerId: 'Z683365-A', mobile: '69998888', surname: 'LAU', givenname: 'SIU MING', dob: '1990-01-02' },
      ...{ loanAmountRequired: 30_000, repaymentTerms: '24', monthlyEssentialLivingExpense: 5000, hkpr: 'yes' },
    }
    // The application stopped at `Expense`, so resuming it must lead to the question about
    // essential living expenses.
    await request.patch('/test/unfinished/F-LAU', { data: { record, stepName: 'Expense', ecoTrxId: 'T1' } })
    const [{ link }] = await (await request.get('/test/unfinished')).json()
    await openLink(page, link)
    await expect(heading(page, 'Identity Authentication')).toBeVisible()
    // Counts only calls with a status, which are those that the lender has answered.
    const answers = async () =>
      (await lender.getCalls()).filter(({ path, status }) => status && path.endsWith('/loanApprovalResult')).length
    await expect.poll(answers).toBe(2)
    // `toBeHidden` passes immediately while the button is absent. The pause gives the app time to
    // react to the late result, so that an interruption would be noticed.
    await page.waitForTimeout(1000)
    await expect(button(page, 'Take photo')).toBeHidden()
  })

  // Starts at the identity form, which both the link and the resume button on home lead to.
  const resumeApplication = async () => {
    await page.getByRole('textbox', { name: 'HKID Card No.' }).last().fill('Z683365A')
    await page.getByRole('textbox', { name: 'Mobile No.' }).last().fill('69998888')
    await submitButton(page).click()
    await typeOneTimePassword(page)
    await button(page, 'PROCEED WITH APPLICATION').click()
    await expect(page.getByText('How much do you spend on essential living monthly?')).toBeVisible()
  }
  await test.step("the son resumes his application, also after a restart that shows his mother's offer first", async () => {
    await resumeApplication()
    // The stored SWA1 survives the reload, so the mother's offer appears before the son can
    // resume.
    await page.reload()
    await expect(heading(page, 'Your Offer is Ready')).toBeVisible()
    await goHomeAndWaitForStatus(page, () => button(page, 'Close').last().click())
    await button(page, 'RESUME NOW').click()
    await page.getByRole('alertdialog').getByRole('button', { name: 'RESUME NOW' }).click()
    await resumeApplication()
  })

  await test.step("the father logs in, and home doesn't show his wife's loan", async () => {
    await logIn('overdue')
    await expect(heading(page, 'Available Credit Limit')).toBeVisible()
    await button(page, 'Back to Swiftapply').click()
    // "APPLY NOW" shows that home treats the father as someone without a loan, although SWA1 is
    // still stored.
    await expect(button(page, 'APPLY NOW')).toBeVisible()
    await logOut()
    // After the logout, the son's unfinished application must be offered again.
    await expect(button(page, 'RESUME NOW')).toBeVisible()
  })

  const calls = await lender.getCalls()
  expect(calls.filter(({ path }) => path.endsWith('/fundTransfer'))).toHaveLength(1)
  for (const { path, body, parts } of calls) {
    const sent = JSON.stringify([body, parts])
    // The cards are listed without check digits, so they match both C765432-2 and C7654322. A call
    // with A123456 and C765432 counts 2 and fails, and the path in the message names it.
    expect(IDENTITY_CARDS.filter(card => sent.includes(card)).length, path).toBeLessThan(2)
  }
})
