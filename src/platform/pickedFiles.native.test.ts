import { pickPhoto } from './pickedFiles'
import { phone } from './pretendedPhone'
import { copiesLeft } from './testing/phoneFiles'

test('a photo is what its compression made of it, and no copy stays on the phone', async () => {
  phone.answer('file', new File(['p'.repeat(1000)], 'IMG_1.HEIC', { type: 'image/heic' }))
  const photo = (await pickPhoto({ quality: 0.6 }))!
  expect(photo).toMatchObject({ type: 'image/jpeg', size: 600 })
  expect(Buffer.from(await photo.read(), 'base64')).toHaveLength(600)
  expect(copiesLeft()).toBe(0)
})
