import { pickFile, pickPhoto } from './pickedFiles'
import { phone } from './simulatedPhone'
import { countFiles } from './testing/fileModules'

const photoOf = (size: string) => new File([size], 'IMG_1.HEIC', { type: 'image/heic' })

test.each([
  ['3024x4032', '1645x2193'],
  ['4032x1000', '1645x408'],
  ['1080x2400', '1052x2338'],
  ['1080x5000', '1080x5000'],
  ['1080x18720', '473x8192'],
  ['800x600', '800x600'],
])('scales a photo of %s to %s, compresses it, and leaves no copy on the phone', async (size, sent) => {
  phone.answer('file', photoOf(size))
  const photo = (await pickPhoto({ quality: 0.6 }))!
  expect(photo.type).toBe('image/jpeg')
  expect(Buffer.from(await photo.read(), 'base64').toString()).toBe(`${sent} at 0.6`)
  expect(countFiles()).toBe(0)
})

test('several photos at once can all be read, and leave no copy', async () => {
  const sizes = ['800x600', '600x800', '500x500']
  for (const size of sizes) phone.answer('file', photoOf(size))
  const photos = await Promise.all(sizes.map(() => pickPhoto({ quality: 0.6 })))
  const contents = await Promise.all(photos.map(photo => photo!.read()))
  expect(contents.map(atob)).toEqual(sizes.map(size => `${size} at 0.6`))
  expect(countFiles()).toBe(0)
})

test('leaves no copy of a document, of a discarded file, or of a photo that is damaged', async () => {
  const bill = new File(['%PDF-1.7'], '帳單 1.pdf', { type: 'application/pdf' })
  phone.answer('file', bill)
  expect(await (await pickFile(['application/pdf']))!.read()).toBe(btoa('%PDF-1.7'))
  expect(countFiles()).toBe(0)

  phone.answer('file', bill)
  ;(await pickFile(['application/pdf']))!.discard()
  phone.answer('file', photoOf('800x600'))
  ;(await pickPhoto({ quality: 0.6 }))!.discard()
  phone.answer('file', photoOf('no picture'))
  await expect(pickPhoto({ quality: 0.6 })).rejects.toThrow()
  expect(countFiles()).toBe(0)
})
