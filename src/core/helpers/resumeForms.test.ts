import type { ResumeApplicationRecord } from '@/core/records/resume'
import { mapBackendToBulkPayload, type ResumeLists } from './resumeForms'

const option = (key: string, val1: string, val2: string) => ({ key, val1, val2, type: '', level: 1, parent: null })
const chinese = { value: 'CHN', displayOrder: 1, nameEn: 'Chinese', nameTc: '中國籍', nameSc: '中国籍' }

const lists: ResumeLists = {
  language: 'tc',
  nationalities: [chinese],
  industryList: [option('I1', '銀行', 'Banking')],
  occupationList: [option('O1', '文員', 'Clerk')],
  positionList: [],
  districtList: {
    KL: [{ areaCode: 'KL', districtCode: 'MK', districtDescriptionEng: 'Mong Kok', districtDescriptionChi: '旺角' }],
  },
  promoCodeAvailable: true,
}

/** The values of one form of an application that was filled to its end. */
const restore = (form: string, record: ResumeApplicationRecord, changes?: Partial<ResumeLists>) =>
  mapBackendToBulkPayload({ stepName: 'Preview', ...record }, { ...lists, ...changes })[`TEMP_${form}`]?.values

const mongKok = {
  district: '九龍',
  area: '旺角',
  districtValue: 'KL',
  areaValue: 'MK',
  districtEN: 'Kowloon',
  areaEN: 'Mong Kok',
}

test('an application comes back as far as it was saved', () => {
  const record = { mobile: '60000001', surname: 'CHAN', stepName: 'LoanRequest', loanAmount: 50000 }
  expect(Object.keys(mapBackendToBulkPayload(record, lists))).toEqual([
    'TEMP_mobileVerificationInfo',
    'TEMP_loanInformation',
  ])
  const finished = {
    ...record,
    stepName: 'Preview',
    promoCode: 'GIFT',
    income: 20000,
    monthlyEssentialLivingExpense: 1,
  }
  expect(Object.keys(mapBackendToBulkPayload(finished, { ...lists, flow: 'RESUME_ZOLVA_FLOW' })).sort()).toEqual([
    'TEMP_expense',
    'TEMP_hkidInfo',
    'TEMP_loanInformation',
    'TEMP_mobileVerificationInfo',
    'TEMP_promotions',
  ])
})

test.each([
  [true, 'Y'],
  ['yes', 'Y'],
  ['Y', 'Y'],
  [false, 'N'],
  ['no', 'N'],
  [null, 'N'],
])('who was saved as permanent resident %s comes back as %s', (hkpr, permResident) => {
  expect(restore('hkidInfo', { hkpr })).toMatchObject({ permResident })
})

test('identity, contact and loan', () => {
  expect(
    restore('hkidInfo', { customerId: 'K000000-0', surname: 'CHAN', chineseGivenname: '大文', dob: '1990-02-03' }),
  ).toEqual({
    hkid: { idNum: 'K000000', checksum: '0' },
    englishSurname: 'CHAN',
    englishGivenName: '',
    chineseSurname: '',
    chineseGivenName: '大文',
    dob: '1990/02/03',
    gender: '',
    permResident: 'N',
  })
  expect(restore('mobileVerificationInfo', { mailPromotion: 'yes', smsPromotion: 'no' })).toMatchObject({
    marketingOptOut: { mail: true, phone: false, email: false, sms: false },
  })
})

test.each([
  [{ repaymentTerms: 12 }, '12', ''],
  [{ repaymentTerms: 'other', repaymentTermsOther: 48 }, 'other', '48'],
  [{ repaymentTerms: 48 }, 'other', '48'],
])('%j', (terms, repayTenor, othersTenor) => {
  expect(restore('loanInformation', { loanAmount: 50000, ...terms })).toEqual({
    loanAmount: '50000',
    repayTenor,
    othersTenor,
  })
})

test('what can not be told is left out', () => {
  expect(restore('expense', { totalMonthlyLoanRepaymentAmount: '' })).toBeUndefined()
  expect(restore('expense', { totalMonthlyLoanRepaymentAmount: '0' })).toEqual({ repaymentExpenses: 0 })
  expect(restore('promotions', { promoCode: 'GIFT' })).toEqual({ promoCode: 'GIFT' })
  expect(restore('promotions', { promoCode: 'GIFT' }, { promoCodeAvailable: false })).toBeUndefined()
  expect(restore('personalInfo', { maritalStatus: 'Single', nationality: 'CHN' })).toMatchObject({
    maritalStatus: 'single',
    nationality: chinese,
  })
  expect(restore('personalInfo', { nationality: 'XXX' })).not.toHaveProperty('nationality')
  expect(restore('personalInfo', { nationality: 'XXX' }, { nationalities: [] })).toMatchObject({ nationality: 'XXX' })
})

test('work, in the language of the app', () => {
  const work = { employmentStatus: 'Employed (full time)', industry: 'I1', occupation: 'O1', position: 'P9' }
  expect(restore('occupation', work)).toMatchObject({
    employmentStatus: 'employedFT',
    employmentDetail: {
      industry: '銀行',
      occupation: '文員',
      position: '',
      industryValue: 'I1',
      occupationValue: 'O1',
      positionValue: 'P9',
    },
  })
  expect(restore('occupation', { employmentStatus: 'Self employed' }, { language: 'en' })).toMatchObject({
    employmentDetail: { industry: null, industryValue: '' },
  })
  expect(restore('occupation', { employmentStatus: 'Unemployed' })).toEqual({
    employmentStatus: 'unemployed',
    monthlyIncome: '',
  })
})

describe('an application that was filled through iAM Smart', () => {
  const profile = {
    hkid: 'A123456-3',
    englishSurname: 'LEE',
    residentialRoom: '7',
    residentialEstateName: '2, Garden',
    homePhone: '20000001',
  }
  const record = { isIAMSmartFlow: true, formFillingResponse: profile, customerId: 'K000000-0', surname: 'CHAN' }

  test('takes from its profile what was not saved', () => {
    expect(restore('hkidInfo', record)).toMatchObject({
      hkid: { idNum: 'A123456', checksum: '3' },
      englishSurname: 'LEE',
    })
    expect(restore('residentialInfo', { ...record, residentialFloor: '5', residenceType: 'Rented' })).toMatchObject({
      flatOrRoom: '7',
      floor: '5',
      estateOrGarden: '2, Garden',
      residentialPhoneNo: '20000001',
      residenceType: 'rented',
    })
  })

  test('keeps the district of its office', () => {
    const saved = {
      ...record,
      officeArea: 'KL',
      officeDistrict: 'MK',
      residentialArea: 'KL',
      residentialDistrict: 'MK',
    }
    expect(restore('employmentInfo', saved)).toMatchObject({ officeDistrictAndArea: mongKok })
    expect(restore('residentialInfo', saved)).toMatchObject({ districtAndArea: mongKok })
    expect(restore('employmentInfo', { ...saved, officeDistrict: '' })).not.toHaveProperty('officeDistrictAndArea')
  })

  test('counts as an ordinary one when the profile names nobody', () => {
    const nameless = { ...record, formFillingResponse: { ...profile, hkid: null } }
    expect(restore('hkidInfo', nameless)).toMatchObject({ englishSurname: 'CHAN', hkid: { idNum: 'K000000' } })
  })
})
