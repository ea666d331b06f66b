/*
 * Plays recordings in sample screens and follows them through the text that counts the seconds
 * heard. Opening a sample starts the playback, and the helpers then compare two readings to tell
 * playing from silence. The phone object of the page shows whether the screen is kept awake and
 * which links were opened, and it can send the app to the background.
 */
import { expect, test, type Page } from '../testing/fixtures'

const open = async (page: Page, name: string) => {
  await page.goto('/kit/media?lang=en')
  await page.getByRole('region', { name, exact: true }).getByRole('link').click()
}
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const position = (page: Page) => page.getByRole('slider', { name: 'Position in the recording' })
const getProgress = (page: Page) => page.getByText(/^Heard: /)
/**
 * Takes the first number of the text, so "Heard: 5 of 18 s" gives 5 and not the length.
 */
const getSeconds = async (page: Page) => Number(/\d+/.exec((await getProgress(page).textContent())!)![0])

async function expectPlaying(page: Page) {
  const before = await getSeconds(page)
  await expect.poll(() => getSeconds(page)).toBeGreaterThan(before)
}
/**
 * Polled, because the state may follow a press only after a moment.
 */
const expectAwake = (page: Page, isAwake: boolean) =>
  expect.poll(() => page.evaluate(() => phone.isKeptAwake)).toBe(isAwake)
/** Only real time shows whether a real recording is paused. The player updates its position once a second. */
async function expectSilence(page: Page) {
  // The first wait lets an update that was already due arrive. The second spans two updates, so a
  // recording that still plays would show a new number.
  await page.waitForTimeout(1100)
  const before = await getSeconds(page)
  await page.waitForTimeout(2100)
  expect(await getSeconds(page)).toBe(before)
}

test('a recording plays automatically, and can be paused, moved and repeated', async ({ page }) => {
  await open(page, 'Player')
  // Nothing has been pressed, so reaching the second second proves that it plays by itself.
  await expect(getProgress(page)).toHaveText(/^Heard: [2-9] of 18 s$/)
  // The time that remains fits the seconds heard: 18 - 2 = 16 at most and 18 - 9 = 9 at least,
  // with 8 allowed because this is read a little later.
  await expect(page.getByText(/^-00:(0[89]|1[0-6])$/)).toBeVisible()

  await expectAwake(page, true)
  await press(page, 'Player controls')
  await press(page, 'Pause')
  await expectAwake(page, false)
  await expectSilence(page)
  await press(page, 'Play')
  await expectAwake(page, true)
  await expectPlaying(page)

  const { x, y, width, height } = (await position(page).boundingBox())!
  // Nine tenths of 18 seconds is about 16, so the end follows within two seconds of real playing.
  await page.mouse.click(x + width * 0.9, y + height / 2)
  await expect(page.getByText('Ended: 1')).toBeVisible()
  await expect(getProgress(page)).toHaveText('Heard: 18 of 18 s')
  await expectAwake(page, false)

  await press(page, 'Play from the beginning')
  // A single digit shows that the count has started again, since the finished recording stood at
  // 18.
  await expect(getProgress(page)).toHaveText(/^Heard: [1-9] of 18 s$/)
  await position(page).press('End')
  await expect(page.getByText('Ended: 2')).toBeVisible()
})

test('a recording resumes where it stopped, and pauses while the app is in the background', async ({ page }) => {
  await open(page, 'Player, resumed')
  // The earliest second accepted is 12, far from the beginning.
  await expect(getProgress(page)).toHaveText(/^Heard: 1[2-7] of 18 s$/)
  await page.evaluate(() => window.phone.leaveApp())
  await expectAwake(page, false)
  await expectSilence(page)
  await page.evaluate(() => window.phone.returnToApp())
  // Nobody presses Play here: coming back to the app is enough to continue.
  await expectPlaying(page)
})

test('a recording that must be heard can be paused, but neither skipped nor restarted', async ({ page }) => {
  await open(page, 'Player, still to be heard')
  await expect(getProgress(page)).toHaveText(/^Heard: [1-9] of 38 s$/)
  await expect(position(page)).toBeDisabled()
  const { x, y, width, height } = (await position(page).boundingBox())!
  // Clicks by coordinates, because a click through the locator would wait for the disabled slider
  // to become enabled.
  await page.mouse.click(x + width * 0.9, y + height / 2)
  await press(page, 'Player controls')
  await expect(page.getByRole('button', { name: 'Play from the beginning' })).toBeDisabled()
  await press(page, 'Pause')
  await expect(page.getByRole('button', { name: 'Play', exact: true })).toBeVisible()
  // A successful jump would have led to about second 34 of 38. A single digit shows that the click
  // had no effect.
  await expect(getProgress(page)).toHaveText(/^Heard: \d of 38 s$/)
  await press(page, 'Close')
  await expect(page.getByRole('button', { name: 'Player controls' })).toBeVisible()
})

test('a recording that loads late starts late, and one that fails to load shows an error and can be retried', async ({
  page,
  expectFailure,
}) => {
  expectFailure('confirmation-audio/en/MISSING')
  await page.route('**/confirmation-audio/**', async route => {
    // The delay keeps the loading state on the screen long enough to be checked. The request then
    // goes on unchanged.
    await new Promise(resolve => setTimeout(resolve, 1500))
    await route.continue()
  })
  await open(page, 'Player, recording missing')
  // Before anything is loaded, both times of the player read zero.
  await expect(page.getByText('00:00')).toHaveCount(2)
  await expect(page.getByRole('progressbar', { name: 'Loading...' })).toBeVisible()
  await expect(page.getByRole('alert')).toHaveText(/^The recording cannot be played/)
  await press(page, 'Call CS Hotline')
  // The list must hold this one link and no other, so the press opened it exactly once.
  expect(await page.evaluate(() => phone.opened)).toEqual(['tel:+85210000001'])
  await press(page, 'Please try again')
  await expect(getProgress(page)).toHaveText(/^Heard: [2-9] of 18 s$/)
})

test('the player controls open when their tab is pulled down', async ({ page }) => {
  await open(page, 'Player')
  // Measured before the drag, because the tab disappears when the controls open.
  const tab = (await page.getByRole('button', { name: 'Player controls' }).boundingBox())!
  await page.mouse.move(tab.x + 42, tab.y + 10)
  await page.mouse.down()
  // Moves 40 pixels down in eight steps of 5, so the page sees a gradual pull and not one jump.
  await page.mouse.move(tab.x + 42, tab.y + 50, { steps: 8 })
  await page.mouse.up()
  await expect(page.getByRole('button', { name: 'Pause' })).toBeVisible()
  await expect(page.getByRole('button', { name: 'Player controls' })).toHaveCount(0)
})
