/*
 * Exercises the samples on /kit/phone, which use what a phone offers: camera, files, signing,
 * passkeys, sharing, a map, video and the photo library. A test opens the page, keeps the region
 * of one sample, presses buttons by their exact names and reads the outcome, often from the
 * sample's status text. The page's global phone object lets a test play the device: it prepares
 * answers, changes conditions and tells what was copied or shared. Such answers and conditions
 * have to be set before the press that needs them.
 */
import { expect, test, type Page } from '../testing/fixtures'

const open = async (page: Page, sample: string) => {
  await page.goto('/kit/phone?lang=en')
  return page.getByRole('region', { name: sample, exact: true })
}
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

/**
 * Presses a button again. A button ignores presses for one second after one, and here each press that counts opens a
 * dialog.
 */
async function pressAgain(page: Page, name: string) {
  await page.waitForTimeout(1000)
  await press(page, name)
}

test('photos can be taken, and files selected', async ({ page }) => {
  const sample = await open(page, 'Photos and files')
  await press(page, 'Take a photo')
  await press(page, 'Bank card')
  await press(page, 'Take photo')
  await expect(sample.getByRole('img')).toBeVisible()
  await press(page, 'Take a photo')
  await page.keyboard.press('Escape')
  await expect(sample.getByRole('status')).toHaveText('No photo')

  const choose = async (button: string, file: { name: string; mimeType: string; buffer: Buffer }) => {
    // The wait begins before the press, or the event could pass unnoticed. It is awaited only
    // after the press, because nothing would open the file chooser until then.
    const dialog = page.waitForEvent('filechooser')
    await press(page, button)
    await (await dialog).setFiles(file)
  }
  // The size is 5 × 1024 × 1024 + 1, one byte more than 5 MiB. The status gives the size of the
  // file and the number of bytes read, so a file that was cut short would show two different
  // numbers.
  await choose('Choose a file', { name: 'IMG_1.HEIC', mimeType: 'image/heic', buffer: Buffer.alloc(5_242_881, 7) })
  await expect(sample.getByRole('status')).toHaveText('IMG_1.HEIC, image/heic, 5242881 bytes, 5242881 read')

  // With an answer prepared, no dialog has to be pressed. An error ends in "Failed" with its
  // message, unlike the Escape key above, which counts as "No photo".
  await page.evaluate(() => phone.answer('file', new Error('The camera is taken')))
  await press(page, 'Take a photo')
  await expect(sample.getByRole('status')).toHaveText('Failed: The camera is taken')
})

test('captures of the identity card and the face can succeed, fail or be skipped', async ({ page }) => {
  const sample = await open(page, 'Identity')
  await press(page, 'Scan an identity card')
  await press(page, 'Scan')
  await expect(sample.getByRole('img')).toBeVisible()
  await pressAgain(page, 'Scan an identity card')
  await press(page, 'Skip')
  // Skipping is reported as a result with an error code, not as an empty one.
  await expect(sample.getByRole('status')).toHaveText('{"errorCode":"SKIP_IDV"}')

  await press(page, 'Take a selfie')
  await press(page, 'Look away')
  await expect(sample.getByRole('status')).toContainText('"errorCode":1102,"result":2')
  await pressAgain(page, 'Take a selfie')
  await press(page, 'Take selfie')
  await expect(sample.getByRole('img')).toBeVisible()
})

test('the phone only signs after it has recognised its owner', async ({ page }) => {
  const sample = await open(page, 'The owner')
  await press(page, 'Sign')
  // Without a key the press fails at once, and there is no dialog about the owner to answer.
  await expect(sample.getByRole('status')).toHaveText('Not signed')
  await press(page, 'Make a key')
  await pressAgain(page, 'Sign')
  await press(page, "It's me")
  await expect(sample.getByRole('status')).toHaveText('Signed')
  await pressAgain(page, 'Sign')
  // The key made above still exists, so this refusal comes from the owner's check alone.
  await press(page, "It's somebody else")
  await expect(sample.getByRole('status')).toHaveText('Not signed')

  await page.evaluate(() => phone.answer('owner', 'accepted'))
  await press(page, 'Recognise')
  await expect(sample.getByRole('status')).toHaveText('The owner')
  await page.evaluate(() => phone.set({ biometricsEnrolled: false }))
  await press(page, 'Sensor')
  await expect(sample.getByRole('status')).toHaveText('No sensor')
})

test('a passkey that was created on this device can be used', async ({ page, context }) => {
  const sample = await open(page, 'Passkeys')
  const browser = await context.newCDPSession(page)
  await browser.send('WebAuthn.enable')
  // Chromium's virtual authenticator answers in place of a real sensor. It has to exist before the
  // passkey is created, and WebAuthn.enable has to come first. Presence and verification are
  // simulated, so no prompt waits for a person. The resident key lets the device itself store the
  // passkey.
  await browser.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      isUserVerified: true,
      automaticPresenceSimulation: true,
    },
  })
  await press(page, 'Create a passkey')
  await expect(sample.getByRole('status')).toHaveText('Created')
  await press(page, 'Log in with it')
  await expect(sample.getByRole('status')).toHaveText('The same passkey')
})

test('a text can be copied and shared', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  const sample = await open(page, 'Texts')
  await press(page, 'Copy')
  await expect(sample.getByRole('status')).toHaveText('Copied')
  await press(page, 'Share')
  await press(page, 'Send')
  await expect(sample.getByRole('status')).toHaveText('Closed')
  expect(await page.evaluate(() => [phone.copied, phone.shared])).toEqual([
    'https://tallyra.example/en/mgm',
    [expect.stringContaining('Refer your friends')],
  ])
})

test('a map can be moved by mouse and by keyboard, and moves to the selected pin', async ({ page }) => {
  const sample = await open(page, 'Map')
  const map = sample.getByRole('region', { name: 'Branches' })
  const pin = (name: string) => map.getByRole('button', { name, exact: true })
  // Measures how far the foot of a pin is from the centre of the map: its horizontal middle, but
  // its lower edge. On a map 400 wide at x 0, a pin 40 wide at x 180 gives 180 + 20 - 0 - 200 = 0.
  const middle = async (name: string) => {
    const [outer, inner] = [(await map.boundingBox())!, (await pin(name).boundingBox())!]
    return {
      x: inner.x + inner.width / 2 - outer.x - outer.width / 2,
      y: inner.y + inner.height - outer.y - outer.height / 2,
    }
  }
  await map.scrollIntoViewIfNeeded()
  // Polls because the map may still be moving. closeTo with 0 digits accepts a difference of less
  // than half a pixel.
  await expect.poll(() => middle('Central')).toEqual({ x: expect.closeTo(0, 0), y: expect.closeTo(0, 0) })
  await expect(pin('Tsim Sha Tsui')).not.toBeInViewport()
  // Focus alone, without a press, has to bring the pin to the centre.
  await pin('Tsim Sha Tsui').focus()
  await expect.poll(() => middle('Tsim Sha Tsui')).toEqual({ x: expect.closeTo(0, 0), y: expect.closeTo(0, 0) })
  await pin('Central').focus()
  await expect.poll(() => middle('Central')).toEqual({ x: expect.closeTo(0, 0), y: expect.closeTo(0, 0) })

  for (let i = 0; i < 5; i++) await map.getByRole('button', { name: /Zoom out/ }).click()
  await expect(pin('Tsim Sha Tsui')).toBeInViewport()
  const { x, y } = (await map.boundingBox())!
  await page.mouse.move(x + 40, y + 300)
  await page.mouse.down()
  // From 40 to 100 is 60 to the right, from 300 to 260 is 40 up. Central was in the centre before,
  // so its distance afterwards equals the drag.
  await page.mouse.move(x + 100, y + 260, { steps: 6 })
  await page.mouse.up()
  const moved = await middle('Central')
  expect([moved.x, moved.y].map(Math.round)).toEqual([60, -40])
  // The view goes right, so the pins go left: Central returns from 60 to 0.
  await map.press('ArrowRight')
  await expect.poll(async () => Math.round((await middle('Central')).x)).toBe(0)

  await pin('Tsim Sha Tsui').click()
  await expect(sample.getByRole('status')).toHaveText('Tsim Sha Tsui')
  await expect.poll(() => middle('Tsim Sha Tsui')).toEqual({ x: expect.closeTo(0, 0), y: expect.closeTo(0, 0) })
})

test('a video plays once, and can be paused and repeated', async ({ page }) => {
  const sample = await open(page, 'Film')
  // The status collects events in order. The film has played to its end without a press, and a
  // loop would add no single final "ended".
  await expect(sample.getByRole('status')).toHaveText('loaded, ended')
  await press(page, 'Pause')
  await press(page, 'Rewind')
  expect(
    await sample.locator('video').evaluate((video: HTMLVideoElement) => [video.paused, video.currentTime]),
  ).toEqual([true, 0])
  await pressAgain(page, 'Play')
  await expect(sample.getByRole('status')).toHaveText('loaded, ended, ended')
})

test('a picture of a view can be saved to the photos', async ({ page }) => {
  const sample = await open(page, 'Picture of a view')
  const saving = page.waitForEvent('download')
  await press(page, 'Save it to the photos')
  expect((await saving).suggestedFilename()).toBe('repaymentQRCode_1.png')
  await press(page, 'Take its picture')
  await expect(sample.getByRole('img', { name: 'Picture' })).toBeVisible()

  // The other permissions are copied in, so that only the one for photos changes. Limited access
  // is not enough for saving.
  await page.evaluate(() => phone.set({ permissions: { ...phone.conditions.permissions, photos: 'limited' } }))
  await press(page, 'Save it to the photos')
  await expect(sample.getByRole('status')).toHaveText('Not allowed')
})
