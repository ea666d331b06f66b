import { handleOcrResult } from './handleOcrResult'

const typed = {
  englishSurname: 'CHAN',
  englishGivenName: 'MEI',
  chineseSurname: '陳',
  dob: '1990/03/15',
  gender: 'F',
  hkid: { idNum: 'C765432', checksum: '2' },
  permResident: 'Y',
}

test('values from the card replace those in the form, and the others stay', () => {
  expect(handleOcrResult(undefined, typed)).toBeUndefined()
  expect(handleOcrResult({ surname: 'WONG', resultStatus: '-1' }, typed)).toBeUndefined()
  expect(handleOcrResult({ hkpr: null }, typed)).toEqual({ ...typed, ecoTrxId: '' })
  expect(
    handleOcrResult(
      { surname: 'WONG', givenname: '', customerId: 'A123456-7', dob: '1985-11-02', gender: 'M', ecoTrxId: 'T1' },
      typed,
    ),
  ).toEqual({
    ...typed,
    englishSurname: 'WONG',
    dob: '1985/11/02',
    gender: 'M',
    hkid: { idNum: 'A123456', checksum: '7' },
    permResident: 'N',
    ecoTrxId: 'T1',
  })
  expect(handleOcrResult({}, {})?.dob).toBe('')
})
