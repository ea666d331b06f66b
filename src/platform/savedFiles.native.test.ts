import { Platform } from 'react-native'
import { phone } from './pretendedPhone'
import { saveFile } from './savedFiles'
import { filesLeft } from './testing/phoneFiles'

const statement = { base64: 'JVBERg==', fileName: 'statement.pdf', mimeType: 'application/pdf' }

test('Android has its downloads folder; where that is closed, and on an iPhone, the customer chooses a place', async () => {
  await saveFile(statement)
  const isAndroid = Platform.OS === 'android'
  expect(filesLeft()[0]).toMatch(isAndroid ? /Download\/statement\.pdf$/ : /documents\/statement\.pdf$/)
  expect(phone.opened).toHaveLength(isAndroid ? 0 : 1)

  phone.set({ systemVersion: '10' })
  await saveFile(statement)
  expect(phone.opened.at(-1)).toMatch(/documents\/statement\.pdf$/)
})
