import { updateResumeStatus } from '../src/application/resume/resumeApplicationSlice'
import { DEFAULT_RESUME_PAYLOAD } from '../src/core/tables/resume'
import { button, expect, heading, reachHome, test, type Page } from './testing/journey'

const WORDS = {
  en: {
    card: /New Smart ID Card/,
    face: 'Facial Recognition',
    info: 'HKID Information',
    take: /^(SCAN ID|TAKE SELFIE)/,
  },
  tc: { card: /新智能身份證/, face: '人臉辨識', info: '身份證資料', take: /^開始拍攝/ },
}

/** The film holds the button back for ten seconds. */
async function takePicture(page: Page, shutter: string, take = WORDS.en.take) {
  const begin = page.getByRole('button', { name: take })
  await expect(begin).toBeDisabled()
  await page.clock.runFor(11_000)
  await begin.click()
  await page.locator('dialog').getByRole('button', { name: shutter, exact: true }).click()
}
async function scanCard(page: Page) {
  await page.getByRole('button', { name: WORDS.en.card }).click()
  await takePicture(page, 'Scan')
}
const alert = (page: Page, words: string | RegExp) => page.getByRole('alertdialog').filter({ hasText: words })

test.beforeEach(({ page }) => page.clock.install())

for (const [language, device, size, [card, face]] of [
  ['en', 'android-phone', { width: 360, height: 640 }, ['Scan', 'Take selfie']],
  ['tc', 'ios-tablet', { width: 820, height: 1180 }, ['掃描', '自拍']],
] as const) {
  test(`a card and a selfie tell who the applicant is: ${device}, ${language}`, async ({ page, start, resumeAt }) => {
    const words = WORDS[language]
    await page.setViewportSize(size)
    await start({ language, device })
    await reachHome(page)
    await resumeAt('HkidSelection')
    await page.getByRole('button', { name: words.card }).click()
    await takePicture(page, card, words.take)
    await expect(heading(page, words.face)).toBeVisible()
    await takePicture(page, face, words.take)
    await expect(heading(page, words.info)).toBeVisible()
  })
}

test.describe('on a phone', () => {
  test.beforeEach(async ({ page, start, resumeAt }) => {
    await start()
    await reachHome(page)
    await resumeAt('HkidSelection')
  })

  test('card and face are refused three times each, and then it goes on', async ({ page, lender }) => {
    await lender.set({ cardVerdict: 'fail', faceVerdict: 'fail' })
    await scanCard(page)
    for (const _try of ['second', 'third']) {
      await alert(page, 'Your attempt of ID verification').getByRole('button').click()
      await button(page, 'Scan').click()
    }
    await expect(heading(page, 'Facial Recognition')).toBeVisible()
    await takePicture(page, 'Look away')
    await alert(page, 'Your attempt of facial recognition').getByRole('button').click()
    await button(page, 'Take selfie').click()
    await alert(page, 'Your attempt of facial recognition').getByRole('button').click()
    await button(page, 'Take selfie').click()
    await expect(heading(page, WORDS.en.info)).toBeVisible()
  })

  test('whoever changes their mind before the camera can go back, or on without', async ({ page }) => {
    await page.getByRole('button', { name: WORDS.en.card }).click()
    await takePicture(page, 'Back')
    // A second press in the same moment would be taken for a slip.
    await page.clock.runFor(1500)
    await button(page, 'SCAN ID').click()
    await button(page, 'Skip').click()
    await expect(heading(page, WORDS.en.info)).toBeVisible()
  })

  test('without the camera there is a way to allow it, and one back', async ({ page }) => {
    await page.evaluate(() => phone.set({ permissions: { ...phone.conditions.permissions, camera: 'blocked' } }))
    await page.getByRole('button', { name: WORDS.en.card }).click()
    await expect(page.getByRole('button', { name: /^SCAN ID \(/ })).toBeVisible()
    await page.clock.runFor(11_000)
    await button(page, 'SCAN ID').click()
    await button(page, 'DISAGREE').click()
    await expect(button(page, 'SCAN ID')).toBeVisible()
    await button(page, 'Back').click()
    await expect(page.getByRole('button', { name: WORDS.en.card })).toBeVisible()
  })

  test('a check that fails leads back to the choice', async ({ page, lender }) => {
    await lender.change('api/idv/submitIDDocument', { status: 500 })
    await scanCard(page)
    await alert(page, 'The system is busy').getByRole('button').click()
    await expect(page.getByRole('button', { name: WORDS.en.card })).toBeVisible()
  })

  test('the check can be skipped', async ({ page }) => {
    await button(page, 'Skip Verification').click()
    await button(page, 'Yes, I want to skip').click()
    await expect(heading(page, WORDS.en.info)).toBeVisible()
  })

  test('iAM Smart is left without an answer, refused, and then fills in the form', async ({ page }) => {
    // Somebody has broken off an application on this phone before.
    const actions = [updateResumeStatus({ ...DEFAULT_RESUME_PAYLOAD, status: true })]
    await page.evaluate(actions => phone.takeShortcut({ actions, screen: 'HkidSelection' }), actions)
    const ask = () => page.getByRole('alertdialog').getByRole('button', { name: 'Continue with iAM Smart' }).click()
    await button(page, 'Continue with iAM Smart').click()
    await ask()
    await button(page, 'Back to Tallyra 返回').click()
    await expect(page.getByRole('button', { name: WORDS.en.card })).toBeVisible()

    await button(page, 'Continue with iAM Smart').click()
    await ask()
    await button(page, 'Refuse 拒絕').click()
    await alert(page, 'PLEASE RETRY').getByRole('button').click()

    await button(page, 'Continue with iAM Smart').click()
    await ask()
    await button(page, 'Agree 同意').click()
    await expect(heading(page, WORDS.en.info)).toBeVisible()
    await expect(page.getByLabel('Surname (English)')).toHaveValue('CHAN')
  })
})
