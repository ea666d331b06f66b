import { ResumeApplicationService } from '@/application/resume/resumeApplicationService'
import { lender } from '@/core/gateway/testing/localGateway'
import type { ApplicationForms } from '@/core/records/application'
import { toFormValues } from './toFormValues'
import { SavingService } from './savingService'

/** Requires all optional fields. */
type Whole<Given> = Given extends readonly (infer Item)[]
  ? Whole<Item>[]
  : Given extends object
    ? { [Name in keyof Given]-?: Whole<NonNullable<Given[Name]>> }
    : Given

const wanChai = {
  ...{ district: 'Hong Kong', area: 'Wan Chai', districtValue: 'HK', areaValue: 'WCH' },
  ...{ districtEN: 'Hong Kong', areaEN: 'Wan Chai' },
}
const hkid = { idNum: 'V778899', checksum: '1' }
const contact = { mobilePhoneNo: '61234567', emailAddress: 'yanyan@tallyra.example' }
const consents = { noRelationToThirdParty: true, thirdPartyIsNotCharged: true, isAgreeTerms: true }

/** No answer is the default value. */
const whole: Whole<ApplicationForms> = {
  contactValues: { ...contact, ...consents, marketingOptOut: { mail: true, email: true, sms: true, phone: true } },
  loanValues: { loanAmount: '50000', repayTenor: 'other', othersTenor: '48' },
  hkidValues: {
    englishSurname: 'POON',
    englishGivenName: 'YAN YAN',
    chineseSurname: '潘',
    chineseGivenName: '欣欣',
    dob: '1995/04/20',
    hkid,
    gender: 'F',
    permResident: 'Y',
  },
  personalValues: {
    maritalStatus: 'widow',
    nationality: { value: 'NPL', displayOrder: 3, nameEn: 'Nepal', nameTc: '尼泊爾', nameSc: '尼泊尔' },
  },
  promotionsValues: { promoCode: 'WELCOME' },
  expenseValues: { repaymentExpenses: 2000, essentialLiving: 8000 },
  residentialValues: {
    flatOrRoom: 'A',
    floor: '8',
    blockOrTower: 'Lotus House',
    streetOrRoadNo: '12',
    estateOrGarden: 'Banyan Estate',
    streetOrRoad: 'Willow Road',
    districtAndArea: wanChai,
    residenceType: 'rented',
    residentialPhoneNo: '21112222',
  },
  occupationValues: {
    employmentStatus: 'selfEmployed',
    monthlyIncome: '25000',
    employmentDetail: {
      ...{ industry: 'Banking', occupation: 'Trader', position: 'Owner' },
      ...{ industryValue: 'I1', occupationValue: 'O1', positionValue: 'P1' },
    },
  },
  employmentValues: {
    companyName: 'Harbour Services',
    officeTel: '23334444',
    officeRoom: '5',
    officeFloor: '20',
    officeBlock: 'Tower Block',
    officeBuilding: 'Harbour Building',
    officeStreetNo: '1',
    officeStreet: 'Lantern Street',
    officeDistrictAndArea: wanChai,
  },
  zolvaContactValues: { hkid, ...contact, ...consents },
  maritalValues: { maritalStatus: 'widow' },
  mgmValues: { referralCode: 'FRIEND1' },
  declarationValues: {
    anyRelatives: 'Y',
    formerEmployee: 'director',
    promise: true,
    relatives: [{ name: 'CHAN', type: 'Parents' }],
  },
}

/** 0 is an answer too. `displayOrder` is no answer. */
const withZeros: typeof whole = JSON.parse(
  JSON.stringify(whole, (name, value) => (typeof value === 'number' && name !== 'displayOrder' ? 0 : value)),
)

/** The forms that a resumed application starts without. */
const NOT_RETURNED: { readonly [section in string]?: string } = {
  maritalValues: "A customer of old tells what has changed; the lender's answer stands with the personal details",
  declarationValues: 'The lender is never sent it',
}

const option = (key: string, val2: string) => ({ key, val1: '', val2, type: '', level: 1, parent: null })
const lists = {
  language: 'en' as const,
  nationalities: [whole.personalValues.nationality],
  industryList: [option('I1', 'Banking')],
  occupationList: [option('O1', 'Trader')],
  positionList: [option('P1', 'Owner')],
  districtList: {
    HK: [{ areaCode: 'HK', districtCode: 'WCH', districtDescriptionEng: 'Wan Chai', districtDescriptionChi: '灣仔區' }],
  },
  promoCodeAvailable: true,
}

test.each([
  ['every answer', whole],
  ['every amount of 0', withZeros],
])('%s of an application is sent to the lender and restored', async (_what, whole) => {
  lender.provedNumbers.set('proof', contact.mobilePhoneNo)
  const applicant = { token: 'proof', countryCode: '852', mobileNo: contact.mobilePhoneNo }
  const previewContent = { ...whole, customerType: 'new', formId: null, formStatus: 'incomplete' as const }
  const session = { ...applicant, iamSmartInstalled: false, stepName: 'Preview', previewContent }
  expect(await SavingService.updateIdvApplication(session)).toMatchObject({ outcome: 'good' })

  const found = await ResumeApplicationService.getResumeApplicationInfo({ ...applicant, custId: 'V778899-1' })
  if (found.outcome !== 'good' || !found.data) throw new Error('The lender has lost it')
  expect(toFormValues(found.data, lists)).toEqual(
    Object.fromEntries(Object.entries(whole).filter(([section]) => !NOT_RETURNED[section])),
  )
})
