import { i18n, type LanguageCode } from '@/i18n/translator'
import { toSummaryFields } from './summaryFields'

function list(section: Parameters<typeof toSummaryFields>[0], values: object, language: LanguageCode = 'en') {
  i18n.changeLanguage(language)
  const words = { t: i18n.t, language }
  return Object.fromEntries(toSummaryFields(section, { ...values }, words).map(({ name, value }) => [name, value]))
}

test('values are formatted for reading', () => {
  const nationality = { nameEn: 'Nepal', nameTc: '尼泊爾' }
  expect(list('LoanRequest', { loanAmount: '50000', repayTenor: 'other', othersTenor: '48' })).toEqual({
    loanAmount: 'HK$ 50,000',
    repayTenor: '48 Months',
  })
  expect(list('HKIDInfo', { hkid: { idNum: 'A123456', checksum: '3' }, gender: 'F', permResident: 'N' })).toEqual({
    hkid: 'A123456(3)',
    gender: 'Female',
    permResident: 'No',
  })
  expect(list('PersonalInfo', { maritalStatus: 'widow', nationality, stepName: 'Expense' }, 'tc')).toEqual({
    maritalStatus: '喪偶',
    nationality: '尼泊爾',
  })
  expect(list('Residential', { districtAndArea: { district: 'Kowloon' }, floor: '', residenceType: 'rented' })).toEqual(
    { districtAndArea: 'Kowloon', floor: undefined, residenceType: 'Rented' },
  )
  expect(list('Expense', { repaymentExpenses: 0 })).toEqual({ repaymentExpenses: 'HK$ 0' })
})

test('a section without any value has no fields', () => {
  expect(list('Residential', { floor: ' ', districtAndArea: {}, hkid: undefined })).toEqual({})
})

test('only unchanged values from iAM Smart are marked', () => {
  const words = { t: i18n.t, language: 'en' } as const
  const values = { flatOrRoom: 'B', floor: '12', estateOrGarden: 'Willow Villas', residentialPhoneNo: '21234567' }
  const profile = {
    ...{ residentialRoom: 'B', residentialFloor: '9', residentialEstateName: 'Willow Villas', homePhone: '' },
    isResidentialFloorChanged: true,
  }
  const marked = toSummaryFields('Residential', values, words, profile).filter(({ isMarked }) => isMarked)
  expect(marked.map(({ name }) => name)).toEqual(['flatOrRoom', 'estateOrGarden'])
})
