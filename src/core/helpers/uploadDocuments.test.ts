import {
  blobToBase64,
  convert2UploadDocumentModel,
  dslEcoUploadModel2UploadDocumentModel,
  getImageSource,
  senseTimeEcoUploadModel2UploadDocumentModel,
  toArrayBuffer,
} from './uploadDocuments'

test.each([
  ['proof.PDF', 'application/pdf'],
  ['my.card.JPG', 'image/jpg'],
  ['photo.jpeg', 'image/jpeg'],
])('uploads %s as %s', (fileName, type) => {
  const model = convert2UploadDocumentModel({ name: '', fileName, content: 'AAAA' })
  expect(toArrayBuffer([model])).toEqual([{ content: 'AAAA', name: fileName, type }])
})

test('returns an empty list or undefined unchanged', () =>
  expect([toArrayBuffer([]), toArrayBuffer()]).toEqual([[], undefined]))

test('converts photos without line breaks, and adds the data that the gateway needs', () => {
  const capture = {
    base64Str: 'AA\r\nAA\n',
    fileName: 'front.jpg',
    type: 'ID_FRONT',
    sdkVersion: '1',
    hkidVersion: '2018',
  }
  const card = dslEcoUploadModel2UploadDocumentModel(capture, 'trx', '')
  expect(toArrayBuffer([card.document])).toEqual([{ content: 'AAAA', name: 'front.jpg', type: 'image/jpg' }])
  expect(card.request).toEqual({
    fileName: 'front.jpg',
    type: 'ID_FRONT',
    hkidVersion: '2018',
    sdkVersion: '1',
    ecoTrxId: 'trx',
  })
  expect(Object.keys(card.request)).not.toContain('ocrToken')

  const selfie = senseTimeEcoUploadModel2UploadDocumentModel(capture, 'trx')
  expect(Object.keys(selfie.request)).toEqual(['fileName', 'type', 'sdkVersion', 'ecoTrxId', 'ecoAuthToken'])
})

test('returns an image source for base64 text, data URLs and bytes', async () => {
  const address = (await blobToBase64(new Blob(['hello'], { type: 'image/png' })))!
  expect(getImageSource(address)).toEqual({ uri: 'data:image/png;base64,aGVsbG8=' })
  expect(getImageSource('aGVsbG8=')).toEqual({ uri: 'data:image/jpeg;base64,aGVsbG8=' })
  expect(getImageSource([...Buffer.from('hello')])).toEqual({ uri: 'data:image/jpeg;base64,aGVsbG8=' })
  expect(['', null, undefined, 7, {}].map(getImageSource)).toEqual([null, null, null, null, null])
})
