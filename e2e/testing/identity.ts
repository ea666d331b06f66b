import { expect, type Page } from '@playwright/test'
import { ONE_TIME_PASSWORD } from '../../gateway/content/people'

type Identity = {
  /** A loan account number or a user name, by what the form calls it. */
  account: [label: string, value: string]
  /** As it is typed: A1234563 */
  hkid: string
  /** YYYY-MM-DD */
  dob: string
  mobile: string
}

/** Somebody who isn't logged in says who they are. The identity card leads on to the wheels by itself. */
export async function identify(page: Page, { account: [label, value], hkid, dob, mobile }: Identity) {
  await page.getByLabel(label, { exact: true }).fill(value)
  await page.getByRole('textbox', { name: /HKID|身份證/ }).pressSequentially(hkid)
  await chooseBirthday(page, dob)
  await page.getByRole('textbox', { name: /^(Mobile No\.|手機號碼)$/ }).fill(mobile)
}

/** Turns the wheels, which are open, to this date. */
export async function chooseBirthday(page: Page, date: string) {
  const [year = 0, month = 0, day = 0] = date.split('-').map(Number)
  const wheels = page.getByRole('slider')
  const turnTo = async (index: number, wanted: (shown: string) => number) => {
    const wheel = wheels.nth(index)
    const by = wanted((await wheel.getAttribute('aria-valuetext')) ?? '')
    for (let turns = Math.abs(by); turns > 0; turns--) await wheel.press(by > 0 ? 'ArrowDown' : 'ArrowUp')
  }
  // They may still be on their way in, and then miss a key.
  await expect(async () => {
    await turnTo(0, shown => year - parseInt(shown))
    await expect(wheels.first()).toHaveAttribute('aria-valuetext', String(year), { timeout: 1000 })
  }).toPass()
  for (const [index, place] of [month, day].entries()) {
    await wheels.nth(index + 1).press('Home')
    await turnTo(index + 1, () => place - 1)
  }
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^(Confirm|Continue|確認|繼續)$/ })
    .click()
}

/** Sends a form whose sender must show to be no machine. */
export async function sendAsHuman(page: Page) {
  await page.getByRole('button', { name: /^(Continue|繼續)$/ }).click()
  await page.frameLocator('iframe').getByRole('checkbox').check()
}

export const typeCode = (page: Page) =>
  page.getByRole('textbox', { name: /^(OTP Verification|一次性密碼驗證)$/ }).fill(ONE_TIME_PASSWORD)
