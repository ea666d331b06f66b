import { pickPhoto } from './pickedFiles'
import { phone } from './pretendedPhone'
import { copiesLeft } from './testing/phoneFiles'

test.each([
  ['3024x4032', '1645x2193'],
  ['4032x1000', '1645x408'],
  ['900x5000', '421x2338'],
  ['800x600', '800x600'],
])('a photo of %s goes out at %s and compressed, and no copy stays on the phone', async (size, sent) => {
  phone.answer('file', new File([size], 'IMG_1.HEIC', { type: 'image/heic' }))
  const photo = (await pickPhoto({ quality: 0.6 }))!
  expect(photo.type).toBe('image/jpeg')
  expect(Buffer.from(await photo.read(), 'base64').toString()).toBe(`${sent} at 0.6`)
  expect(copiesLeft()).toBe(0)
})
