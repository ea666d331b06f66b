import { photoAlbum } from './photoAlbum'
import { phone } from './pretendedPhone'
import { copiesLeft, store } from './testing/phoneFiles'

test('a picture reaches the photos under its own name, and no copy stays in the app', async () => {
  expect(await photoAlbum.requestPermission()).toBe(true)
  await photoAlbum.save(store('ReactNative-snapshot.png', Buffer.from('picture')), 'repaymentQRCode_1.png')
  expect(phone.savedFiles).toEqual(['repaymentQRCode_1.png'])
  expect(copiesLeft()).toBe(0)
})
