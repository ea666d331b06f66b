import { expect, type Page } from '@playwright/test'
import { ONE_TIME_PASSWORD } from '../../gateway/content/people'

type Identity = {
  /** The label of the form's first field, and its value: a loan account number or a username. */
  account: [label: string, value: string]
  /** With its check character, such as A1234563. */
  hkid: string
  /** As YYYY-MM-DD. */
  dob: string
  mobile: string
}

/**
 * Fills in the form that identifies a customer without a login. The form must be open already, and isn't submitted.
 * `account` is the label of its first field, and the text to type there.
 */
export async function fillIdentityForm(page: Page, { account: [label, value], hkid, dob, mobile }: Identity) {
  await page.getByLabel(label, { exact: true }).fill(value)
  await page.getByRole('textbox', { name: /HKID|身份證/ }).pressSequentially(hkid)
  // The wheels for the date of birth open by themselves.
  await selectDateOfBirth(page, dob)
  await page.getByRole('textbox', { name: /^(Mobile No\.|手機號碼)$/ }).fill(mobile)
}

/** Selects a date of birth on the wheels, which must be open, and confirms it. `date` has the format YYYY-MM-DD. */
export async function selectDateOfBirth(page: Page, date: string) {
  const [year = 0, month = 0, day = 0] = date.split('-').map(Number)
  const wheels = page.getByRole('slider')
  const turnWheel = async (index: number, getSteps: (shown: string) => number) => {
    const wheel = wheels.nth(index)
    const by = getSteps((await wheel.getAttribute('aria-valuetext')) ?? '')
    for (let turns = Math.abs(by); turns > 0; turns--) await wheel.press(by > 0 ? 'ArrowDown' : 'ArrowUp')
  }
  // While the wheels are still sliding in, they may miss a key.
  await expect(async () => {
    await turnWheel(0, shown => year - parseInt(shown))
    await expect(wheels.first()).toHaveAttribute('aria-valuetext', String(year), { timeout: 1000 })
  }).toPass()
  for (const [index, place] of [month, day].entries()) {
    await wheels.nth(index + 1).press('Home')
    await turnWheel(index + 1, () => place - 1)
  }
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^(Confirm|Continue|確認|繼續)$/ })
    .click()
}

/** Presses Continue on the open form, and solves the captcha that then appears. */
export async function submitWithCaptcha(page: Page) {
  await page.getByRole('button', { name: /^(Continue|繼續)$/ }).click()
  await page.frameLocator('iframe').getByRole('checkbox').check()
}

/**
 * Types the one-time password that the local gateway accepts, on the screen that asks for one. The app then submits the
 * password by itself.
 */
export const typeOneTimePassword = (page: Page) =>
  page.getByRole('textbox', { name: /^(OTP Verification|一次性密碼驗證)$/ }).fill(ONE_TIME_PASSWORD)
