import { DEFAULT_TENOR } from '@/core/tables/choices'
import * as forms from '@/core/tables/formNames'
import type { FormSlice, FormState } from './formStore'
import type { FormId, FormValues } from './formValues'

const tenor = String(DEFAULT_TENOR)
const noHkid = { idNum: '', checksum: '' }
const contact = {
  mobilePhoneNo: '',
  emailAddress: '',
  noRelationToThirdParty: false,
  thirdPartyIsNotCharged: false,
  isAgreeTerms: false,
}
const documents = {
  bankATMCardProof: [],
  identificationDocument: [],
  addressProof: [],
  workProof: [],
  otherDocument: [],
}
const forgottenLogin = { contactNo: '', loanAccountNo: '', mailAddress: '', dob: '', recaptcha: '', hkId: noHkid }

/** The values of each form before the user has changed it. A form that isn't listed is empty. */
const values: Partial<FormValues> = {
  [forms.CONTACT_FORM]: contact,
  [forms.ZOLVA_CONTACT_FORM]: { hkid: noHkid, ...contact },
  [forms.LOAN_FORM]: { repayTenor: tenor },
  [forms.HKID_FORM]: {
    englishSurname: '',
    englishGivenName: '',
    chineseSurname: '',
    chineseGivenName: '',
    dob: '',
    gender: '',
    hkid: undefined,
    permResident: 'Y',
  },
  [forms.EXPENSE_FORM]: { repaymentExpenses: undefined, essentialLiving: undefined },
  [forms.DECLARATION_FORM]: { anyRelatives: 'N', formerEmployee: '', promise: false },
  [forms.CHANGE_LOAN_FORM]: { revisedRepaymentTerms: tenor },
  [forms.DOCS_FORM]: documents,
  [forms.DOC_SUBMISSION_FORM]: documents,
  [forms.APPROVALLOAN_FORM]: { referenceNumber: '', hkid: noHkid },
  [forms.APPROVALLOANINFORMATION_FORM]: { repayTenor: tenor },
  [forms.APPROVALLOANDECLARATION_FORM]: { terms_third_party_1: false, terms_third_party_2: false, declaration: false },
  [forms.APPROVALLOANSUMMARY_FORM]: { agreement_1: false, agreement_2: false },
  [forms.ZOLVARESIDENTIAL_FORM]: {
    residentialPhoneNo: '',
    flatOrRoom: '',
    floor: '',
    blockOrTower: '',
    estateOrGarden: '',
    streetOrRoadNo: '',
    streetOrRoad: '',
    residenceType: '',
    districtAndArea: {},
  },
  [forms.FORGOYPASSWORD_FROM]: forgottenLogin,
  [forms.FORGOTUSERNAME_FROM]: forgottenLogin,
  [forms.CHANGEEMAIL]: { emailAddress: '' },
  [forms.AUTOPAYSERVICE_FROM]: {
    hkid: noHkid,
    englishName: '',
    bankName: '',
    bankCode: '',
    bankAccount: '',
    otherBankName: '',
  },
  [forms.CROSS_SELL_FORM]: { cardCollectMethod: 'MAIL' },
  [forms.DEVICE_BINDING_PERSONAL_INFO_FORM]: { hkid: '', dob: '' },
  [forms.VERIFY_INFO_RESUME_APPLICATION_FORM]: { hkid: '', mobileNo: '' },
}

/** This form gets its entry in the store when something is first written to it. */
const CREATED_LATER: FormId = forms.GENERIC_OTP_FORM

/** The state of the form store when the app starts. */
export const initialState: FormState = Object.fromEntries(
  Object.values(forms)
    .filter(id => id !== CREATED_LATER)
    .map((id): [FormId, FormSlice] => [id, { values: { ...values[id] }, errors: {} }]),
)
