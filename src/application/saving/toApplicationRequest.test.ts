import type { ZolvaAccount } from '@/core/records/accountHolder'
import { toApplicationRequest, type ApplicationContent } from './toApplicationRequest'

const nationality = { value: 'HKG', displayOrder: 1, nameEn: 'Hong Kong', nameTc: '香港', nameSc: '香港' }

const visitor: ApplicationContent = {
  formStatus: 'incomplete',
  formId: null,
  customerType: 'new',
  contactValues: {
    mobilePhoneNo: '61234567',
    emailAddress: 'me@tallyra.example',
    marketingOptOut: { mail: true, sms: false },
  },
  loanValues: { loanAmount: 50_000, repayTenor: '12', othersTenor: '' },
  hkidValues: {
    englishSurname: 'O\u2019NEIL',
    englishGivenName: 'YAN YAN',
    chineseSurname: '潘',
    chineseGivenName: '',
    hkid: { idNum: 'V778899', checksum: '1' },
    dob: '1995/04/20',
    gender: 'F',
    permResident: 'N',
  },
  personalValues: { maritalStatus: 'single', nationality },
  maritalValues: { maritalStatus: 'married' },
  promotionsValues: { promoCode: 'WELCOME' },
  mgmValues: { referralCode: 'FRIEND1' },
  expenseValues: { repaymentExpenses: '', essentialLiving: '8000' },
  occupationValues: {
    employmentStatus: 'employedFT',
    monthlyIncome: '25000',
    employmentDetail: { industryValue: 'I01', occupationValue: 'O02', positionValue: 'P03' },
  },
  employmentValues: {
    companyName: '',
    officeBlock: 'Block 1, Lotus House (Block 1)',
    officeBuilding: 'Harbour Building',
    officeStreetNo: '8',
    officeStreet: 'Nathan Road',
    officeDistrictAndArea: { districtValue: 'KL', areaValue: 'YTM' },
    officeTel: '21234567',
  },
  residentialValues: {
    flatOrRoom: 'A',
    floor: '8',
    estateOrGarden: 'Kwai Chung Estate',
    streetOrRoad: 'Broadway Street',
    districtAndArea: { districtValue: 'NT', areaValue: 'KTS' },
    residenceType: 'rented',
    residentialPhoneNo: '',
  },
}

test('the request for a new customer has these fields', () => {
  expect(toApplicationRequest(visitor)).toEqual({
    customerType: 'new',
    loanType: 'ploan',
    isLogin: 'no',
    loanAmountRequired: 50_000,
    repaymentTerms: '12',
    surname: "O'NEIL",
    givenname: 'YAN YAN',
    chineseSurname: '潘',
    customerId: 'V7788991',
    dob: '1995-04-20',
    maritalStatus: 'Single',
    mobile: '61234567',
    email: 'me@tallyra.example',
    employmentStatus: 'Employed (full time)',
    industry: 'I01',
    occupation: 'O02',
    position: 'P03',
    officeBlock: 'Lotus HSE',
    officeBuilding: 'Harbour BLDG',
    officeStreetNo: '8',
    officeStreet: 'Nathan RD',
    officeArea: 'KL',
    officeDistrict: 'YTM',
    officePhone: '21234567',
    income: 25_000,
    totalMonthlyLoanRepaymentAmount: 0,
    monthlyEssentialLivingExpense: 8000,
    formId: null,
    currentStep: 1,
    previousStep: 0,
    formStatus: 'incomplete',
    privacyDeclaration: 'no',
    noSignDeclaration: 'no',
    noChargeDeclaration: 'no',
    agreeAll: 'no',
    mailPromotion: 'yes',
    emailPromotion: 'no',
    smsPromotion: 'no',
    phonePromotion: 'no',
    gender: 'F',
    hkpr: 'no',
    promoCode: 'WELCOME',
    nationality: 'HKG',
    mgmCrn: 'FRIEND1',
    residentialRoom: 'A',
    residentialFloor: '8',
    residentialBuilding: 'Kwai Chung EST',
    residentialStreet: 'Broadway ST',
    residentialArea: 'NT',
    residentialDistrict: 'KTS',
    residenceType: 'Rented',
  })
})

test.each(['mail', 'email', 'sms', 'phone'])('the refusal of marketing by %s applies only to this channel', way => {
  const contactValues = { ...visitor.contactValues, marketingOptOut: { [way]: true } }
  const said = Object.entries(toApplicationRequest({ ...visitor, contactValues })).filter(([name]) =>
    name.endsWith('Promotion'),
  )
  expect(said.filter(([, answer]) => answer === 'yes')).toEqual([[`${way}Promotion`, 'yes']])
})

const zolva = {
  surnameEn: 'CHAN',
  givenNameEn: 'MEI LING',
  surnameCn: '陳',
  givenNameChi: '美玲',
  sex: 'F' as const,
  accountDetails: [{ account: '10080000001' }, { account: '10080000002' }] as ZolvaAccount[],
}
const holder = {
  ...visitor,
  zolva,
  zolvaContactValues: { mobilePhoneNo: '60000001', emailAddress: 'h@tallyra.example' },
}

test.each<[string, ApplicationContent, object]>([
  [
    'an existing customer has no nationality, no referral code, and the marital status of the short form',
    { ...visitor, customerType: 'exist' },
    { customerType: 'exist', nationality: undefined, mgmCrn: null, maritalStatus: 'Married', isLogin: 'no' },
  ],
  [
    'the personal details of a logged-in customer come from the account',
    holder,
    {
      customerType: 'exist',
      isLogin: 'yes',
      surname: 'CHAN',
      givenname: 'MEI LING',
      chineseSurname: '陳',
      chineseGivenname: '美玲',
      gender: 'F',
      mobile: '60000001',
      email: 'h@tallyra.example',
      loanAccountAfterLogin: '10080000001',
      customerId: 'V7788991',
      maritalStatus: undefined,
      employmentStatus: undefined,
      income: undefined,
      hkpr: undefined,
      industry: 'I01',
      monthlyEssentialLivingExpense: 8000,
    },
  ],
  [
    'an empty identity card number of a logged-in customer is sent',
    { ...holder, zolvaContactValues: { hkid: { idNum: '', checksum: '' } } },
    { customerId: '' },
  ],
  ['an amount of 0 is sent', { ...visitor, loanValues: { loanAmount: 0 } }, { loanAmountRequired: 0 }],
  [
    'missing answers are left out',
    { formStatus: 'incomplete', hkidValues: { permResident: 'Y' }, personalValues: { maritalStatus: 'unknown' } },
    {
      customerId: undefined,
      dob: undefined,
      surname: undefined,
      maritalStatus: undefined,
      income: undefined,
      hkpr: 'yes',
    },
  ],
])('%s', (_, content, expected) =>
  expect({ nationality: undefined, ...toApplicationRequest(content) }).toMatchObject(expected),
)
