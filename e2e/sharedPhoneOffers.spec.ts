import type { Page } from '@playwright/test'
import type { Application } from '../gateway/content/applications'
import { chooseBirthday, typeCode } from './testing/identity'
import { button, chooseFile, expect, heading, home, test } from './testing/journey'

/** Has applied on this phone, and is offered a loan. */
function rememberApplication() {
  if (top !== self || localStorage.hasApplied) return
  localStorage.hasApplied = 'TRUE'
  const key = { referenceNumber: 'SWA1', nonce: 'nonce-SWA1', nonceCreateDate: '2024-12-01T09:00:00.000Z' }
  const known = { customerId: 'A123456-3', dob: '1990-03-15', mobile: '60000001', progress: 60 }
  localStorage.LOAN_APPLICATION_DATA = JSON.stringify({ ...key, ...known, stage: 'LOAN_PROCESSING_STAGE' })
}
const OWNERS_OFFER = { stage: 'LOAN_OFFER_STAGE', loanAmount: 120_000, installmentTerm: 24 } as const

const GUEST = { borrowerName: 'WONG KA HO', customerId: 'C765432-2', dob: '1985-11-02', mobile: '60000002' }

async function identifyGuest(page: Page) {
  await page.getByRole('textbox', { name: 'HKID Card No.' }).pressSequentially('C7654322')
  await chooseBirthday(page, GUEST.dob)
}

async function findOffer(page: Page, link: string) {
  await openLink(page, link)
  await identifyGuest(page)
  await page.getByRole('textbox', { name: 'Mobile No.' }).fill(GUEST.mobile)
  await next(page).click()
  await typeCode(page)
  await expect(page.getByText('75,000')).toBeVisible()
}

const openLink = (page: Page, link: string) => page.evaluate(url => phone.openLink(url), link)
const next = (page: Page) => page.getByTestId('form-submit').last()
const checkOffer = (page: Page) => page.getByRole('alertdialog').getByRole('button', { name: 'CHECK OFFER' })

test.beforeEach(async ({ page, request, start }) => {
  const applications: Record<string, Partial<Application>> = {
    SWA1: OWNERS_OFFER,
    GUEST1: { ...GUEST, stage: 'LOAN_CONFIRMATION_STAGE', loanAccountNo: '10610000555', loanAmount: 90_000 },
    GUEST2: { ...GUEST, stage: 'LOAN_OFFER_STAGE', loanAccountNo: '10610000666', loanAmount: 75_000 },
  }
  for (const [referenceNumber, data] of Object.entries(applications)) {
    expect((await request.patch(`/test/applications/${referenceNumber}`, { data })).ok()).toBe(true)
  }
  await page.addInitScript(rememberApplication)
  await start()
  await expect(heading(page, 'Your Offer is Ready')).toBeVisible()
  await button(page, 'Close').last().click()
})

test('a guest reads the own loan on a phone that knows another', async ({ page }) => {
  await openLink(page, 'tallyra://swa/LoanOffer/STLLoanConfirmation/10610000555')
  await identifyGuest(page)
  await next(page).click()
  await typeCode(page)
  await expect(page.getByText(GUEST.borrowerName)).toBeVisible()
  await expect(page.getByText('HK$ 90,000')).toBeVisible()
  await openLink(page, 'tallyra://swa/HomeScreen/')
  await expect(button(page, 'CHECK OFFER')).toBeEnabled()
})

test('a guest finds the own offer there without a link that names it', async ({ page }) => {
  await findOffer(page, 'tallyra://swa/LoanOffer/LoginLoanOffer')
})

test("a guest looks at an offer and leaves by a message, and the owner's own is accepted with nothing of the guest", async ({
  page,
  lender,
}) => {
  await findOffer(page, 'https://www.tallyra.example/en/loan-offer/GUEST2/nonce-GUEST2')
  await openLink(page, 'tallyra://swa/HomeScreen/')
  await expect(home(page)).toBeVisible()
  await button(page, 'CHECK OFFER').click()
  await checkOffer(page).click()
  await expect(page.getByText('120,000')).toBeVisible()
  await expect(page.getByText('75,000')).toBeHidden()
  // It takes nothing before the offer has been in front for a moment.
  await expect(async () => {
    await button(page, 'SLIDE TO ACCEPT').press('Enter', { timeout: 1000 })
    await expect(page.getByText('Offer Accepted!')).toBeVisible({ timeout: 2000 })
  }).toPass()
  await next(page).click()
  await page.getByRole('textbox', { name: 'Bank Account No.' }).fill('123456789')
  await next(page).click()
  await button(page, 'Confirm & Submit').click()
  await chooseFile(page)
  await expect(page.getByText('1 Uploaded')).toBeVisible()
  await next(page).click()
  await expect(page.getByText('Validation in progress....')).toBeVisible()
  await expect(page.getByText('SWA1')).toBeVisible()

  const sent = (await lender.calls()).filter(({ path }) => path.endsWith('/loanApprovalResult')).at(-1)
  const value = { requestType: 'NONCE', referenceNumber: 'SWA1', mobile: '60000001', dob: '1990-03-15' }
  expect(sent?.parts).toMatchObject([{ name: 'doc' }, { name: 'request', value }])
  expect(sent?.parts?.[1]).not.toHaveProperty('value.token')
})

test('a message that is tapped late tells how the loan stands', async ({ page, request }) => {
  await request.patch('/test/applications/SWA1', { data: { stage: 'LOAN_WAIT_FOR_DB_STAGE' } })
  await openLink(page, 'https://www.tallyra.example/en/loan-offer/SWA1/nonce-SWA1')
  await expect(heading(page, 'Money on the way')).toBeVisible()
  await button(page, 'Ok, I got it').click()
  await openLink(page, 'https://www.tallyra.example/en/loan-offer/GUEST1/nonce-GUEST1')
  await expect(heading(page, 'Confirmation Before Disbursement')).toBeVisible()
  await button(page, 'Close').last().click()
  await expect(page.getByText('We are transferring the cash to you')).toBeVisible()
})

test('an application that the lender no longer knows makes room for the next', async ({ page, lender }) => {
  await lender.change('api/loanOffer/getCurrentStage', {
    body: { status: { status: 200 }, data: { resultStatus: '1' } },
  })
  await page.reload()
  await expect(page.getByText('Your Application has been expired')).toBeVisible()
  await page.getByRole('alertdialog').getByRole('button', { name: 'APPLY NOW' }).click()
  await expect(page.getByText('Step 1/3')).toBeVisible()
})
