import { pickFile, pickPhoto, takePhoto } from './pickedFiles'
import { phone } from './pretendedPhone'

const bill = () => new File(['%PDF-1.7 帳單'], 'bill.pdf', { type: 'application/pdf' })

test('a file comes with what it is and what it holds', async () => {
  phone.answer('file', bill())
  const file = (await pickFile(['application/pdf', 'image/*']))!
  expect(file).toMatchObject({ name: 'bill.pdf', type: 'application/pdf', size: 15 })
  const contents = await Promise.all([file.read(), file.read()])
  expect(contents.map(content => Buffer.from(content, 'base64').toString())).toEqual(['%PDF-1.7 帳單', '%PDF-1.7 帳單'])
})

test.each([
  ['the camera', () => takePhoto({ quality: 0.6 })],
  ['the photos', () => pickPhoto({ quality: 0.6 })],
  ['the files', () => pickFile(['image/*'])],
])('%s may be left without anything, or fail', async (_name, pick) => {
  phone.answer('file', null)
  expect(await pick()).toBeUndefined()
  phone.answer('file', new Error('No space left'))
  await expect(pick()).rejects.toThrow('No space left')
})
