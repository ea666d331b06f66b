import { JOB_OPTIONS } from '../../gateway/content/occupations'
import type { Page } from '@playwright/test'
import type { ApplicationForms } from '../../src/core/records/application'
import * as forms from '../../src/core/tables/formNames'
import type { RouteName } from '../../src/core/tables/routes'

/** The steps of a new visitor's application in their order, with the forms that they fill in. */
const STEPS: [step: RouteName, form?: string, answers?: ApplicationForms[keyof ApplicationForms]][] = [
  ['TnC'],
  [
    'MobileVerificationInfo',
    forms.CONTACT_FORM,
    {
      mobilePhoneNo: '61234567',
      emailAddress: 'newcomer@tallyra.example',
      noRelationToThirdParty: true,
      thirdPartyIsNotCharged: true,
      isAgreeTerms: true,
    },
  ],
  ['OtpPage'],
  ['LoanRequest', forms.LOAN_FORM, { loanAmount: 50_000, repayTenor: '12' }],
  ['HkidSelection'],
  ['HkidTutorial'],
  ['UploadTu'],
  [
    'HKIDInfo',
    forms.HKID_FORM,
    {
      englishSurname: 'POON',
      englishGivenName: 'YAN YAN',
      chineseSurname: '潘',
      chineseGivenName: '欣欣',
      hkid: { idNum: 'V778899', checksum: '1' },
      dob: '1995/04/20',
      gender: 'F',
      permResident: 'Y',
    },
  ],
  [
    'PersonalInfo',
    forms.PERSONAL_FORM,
    {
      maritalStatus: 'single',
      nationality: { value: 'HKG', displayOrder: 1, nameEn: 'Hong Kong', nameTc: '香港', nameSc: '香港' },
    },
  ],
  ['Promotions', forms.PROMO_FORM, {}],
  ['Expense', forms.EXPENSE_FORM, { repaymentExpenses: 0, essentialLiving: 8000 }],
  [
    'Residential',
    forms.RESIDENTIAL_FORM,
    {
      flatOrRoom: 'A',
      floor: '8',
      estateOrGarden: 'Banyan Building',
      streetOrRoadNo: '12',
      streetOrRoad: 'Willow Lane',
      districtAndArea: inWanChai(),
      residenceType: 'rented',
    },
  ],
  [
    'Occupation',
    forms.OCCUPATION_FORM,
    {
      employmentStatus: 'employedFT',
      monthlyIncome: 25_000,
      employmentDetail: {
        industry: 'Government & Public Bodies',
        occupation: 'Civil Servant',
        position: 'Clerical Officer',
        industryValue: keyOf('Government & Public Bodies'),
        occupationValue: keyOf('Civil Servant'),
        positionValue: keyOf('Clerical Officer'),
      },
    },
  ],
  [
    'EmploymentInfo',
    forms.EMPLOYMENT_FORM,
    {
      companyName: 'Harbour Services',
      officeFloor: '20',
      officeBuilding: 'Harbour Tower',
      officeStreetNo: '1',
      officeStreet: 'Lantern Road',
      officeDistrictAndArea: inWanChai(),
      officeTel: '21234567',
    },
  ],
  ['Preview'],
]

function inWanChai() {
  const names = { district: 'Hong Kong', area: 'Wan Chai' }
  return { ...names, districtEN: names.district, areaEN: names.area, districtValue: 'HK', areaValue: 'WCH' }
}

function keyOf(label: string) {
  return JOB_OPTIONS.find(({ val2 }) => val2 === label)?.key
}

/**
 * Returns example values for all forms that a new visitor fills in before this step, by the form's name. For a screen
 * that isn't in `STEPS`, returns those of the whole application.
 */
export function getFormsBefore(step: RouteName): Record<string, object> {
  const index = STEPS.findIndex(([name]) => name === step)
  const before = index < 0 ? STEPS : STEPS.slice(0, index)
  return Object.fromEntries(before.flatMap(([, form, answers]) => (form && answers ? [[form, answers]] : [])))
}

/**
 * Waits until the phone has stored a loan application that can be resumed. Call it before the test closes the app,
 * because slow phones store the application only after the next step has opened. Doesn't wait for changes to an
 * application that is already stored.
 */
export const waitUntilApplicationStored = (page: Page) =>
  page.waitForFunction(() => /"resumeFormId":"[^"]/.test(localStorage.AppResume ?? ''))
