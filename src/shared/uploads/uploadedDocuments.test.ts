import { MAX_FILE_SIZE } from '@/core/tables/files'
import { getDocumentFieldName, getFileError, toUploadedDocument } from './uploadedDocuments'

test.each([
  [MAX_FILE_SIZE, 'image/JPG', undefined],
  [MAX_FILE_SIZE + 1, 'image/jpeg', 'documentSubmission:error_file_size_limit'],
  [0, 'application/pdf', 'documentSubmission:error_file_empty'],
  [100, 'application/pdf', undefined],
  [100, 'image/heic', 'documentSubmission:error_file_format'],
  [100, '', 'documentSubmission:error_file_format'],
])('checks a file of %i bytes and the type "%s": %s', (size, type, fault) =>
  expect(getFileError({ size, type })).toBe(fault),
)

test('gives each file another name, also after one was removed', () => {
  const add = (others: ReturnType<typeof toUploadedDocument>[], type: string, lowercase = true) => [
    ...others,
    toUploadedDocument({ docType: 'otherDocument', lowercase }, { type, content: 'AA==' }, others),
  ]
  const [first, second] = add(add([], 'application/pdf'), 'image/png')
  expect([first?.fileName, second?.fileName]).toEqual(['otherdocument_1.pdf', 'otherdocument_2.png'])
  expect(add([second!], 'image/png').at(-1)?.fileName).toBe('otherdocument_3.png')
  expect(add([], 'image/png', false)[0]).toMatchObject({
    fileName: 'otherDocument_1.png',
    docType: 'docs.otherDocument',
  })
})

test('escapes dots in the name of a kind of document', () =>
  expect(getDocumentFieldName('income.2024')).toBe('docs.income%2E2024'))
