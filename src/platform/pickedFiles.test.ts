import { pickFile, pickPhoto, takePhoto } from './pickedFiles'
import { phone } from './simulatedPhone'

const bill = () => new File(['%PDF-1.7 帳單'], 'bill.pdf', { type: 'application/pdf' })

test('returns the name, type, size and content of a file', async () => {
  phone.answer('file', bill())
  const file = (await pickFile(['application/pdf', 'image/*']))!
  expect(file).toMatchObject({ name: 'bill.pdf', type: 'application/pdf', size: 15 })
  const contents = await Promise.all([file.read(), file.read()])
  expect(contents.map(content => Buffer.from(content, 'base64').toString())).toEqual(['%PDF-1.7 帳單', '%PDF-1.7 帳單'])
})

test.each([
  ['takePhoto', () => takePhoto({ quality: 0.6 })],
  ['pickPhoto', () => pickPhoto({ quality: 0.6 })],
  ['pickFile', () => pickFile(['image/*'])],
])('%s returns undefined if the user cancels, and rejects if the phone fails', async (_name, pick) => {
  phone.answer('file', null)
  expect(await pick()).toBeUndefined()
  phone.answer('file', new Error('No space left'))
  await expect(pick()).rejects.toThrow('No space left')
})
