/*
 * Runs sample values through the account schemas and compares the message that each field gets. A
 * table starts from values that pass, and its pairs lay changes over them and name the errors
 * expected, `{}` meaning none. A change replaces the whole value of its field. The AutoPay test
 * about the other bank calls `validate` itself, because it switches the language of the shared
 * translator halfway and has to switch it back.
 */
import { i18n } from '@/i18n/translator'
import { validate } from '../validate'
import {
  autoPayServiceSchema,
  emailFormatSchema,
  fundTransferSchema,
  getRepaymentQRAmountSchema,
  increaseCreditLimitSchema,
  zolvaCompanyInfoSchema,
  ZolvaResidentialSchema,
} from './accountSchemas'
import { HKID, letters, testSchema } from './testing/testSchema'

// The schema gives one key to both `emailRule` and `required`, so an empty address reads like a
// wrong one.
testSchema('e-mail', emailFormatSchema, { emailAddress: 'tai.man@mail.hk' }, [
  [{ emailAddress: '' }, { emailAddress: 'zolva:new_email_Address_is_invalid' }],
  [{ emailAddress: 'tai.man@mail.info' }, { emailAddress: 'zolva:new_email_Address_is_invalid' }],
])

/**
 * The status has to be one that `checkShouldShowEmploymentDetail` accepts. Otherwise the office
 * rules stay off and the errors expected below don't appear.
 */
const employed = {
  employmentStatus: 'employedPT',
  employmentDetail: { industry: '1', occupation: '2', position: '3' },
  companyName: 'Orvane',
}
/**
 * The conditions of the office's room and floor read `districtValue`, not the whole object, so
 * that key has to be filled.
 */
const kowloon = { district: 'Kowloon', districtValue: 'KL', area: 'Mong Kok', areaValue: 'MK' }
const noDetail = 'occupation:form_error_employment_detail_is_empty'
const noDistrict = 'residential:form_error_invalid_district'
const noRoom = 'employmentInfo:form_error_in_flat'
const noFloor = 'employmentInfo:form_error_in_floor'

// A floor, room, block or district begins the address, and whichever of room, floor and district
// is still missing gets an error: a block alone gives three. Street and building don't begin it,
// so a building of 41 letters is only too long.
testSchema('company', zolvaCompanyInfoSchema, employed, [
  [{ officeRoom: '1', officeFloor: '2', officeDistrictAndArea: kowloon }, {}],
  [
    { employmentStatus: '', monthlyIncome: 'a' },
    {
      employmentStatus: 'occupation:form_error_employment_status_is_empty',
      monthlyIncome: 'occupation:form_error_not_a_number',
    },
  ],
  [
    { employmentDetail: undefined, companyName: '', officeTel: '2123456' },
    {
      'employmentDetail.industry': noDetail,
      'employmentDetail.occupation': noDetail,
      'employmentDetail.position': noDetail,
      companyName: 'employmentInfo:form_office_name_error',
      officeTel: 'employmentInfo:form_office_tel_error',
    },
  ],
  [
    { officeStreet: '街', officeBuilding: letters(41) },
    {
      officeStreet: 'employmentInfo:form_error_in_english',
      officeBuilding: { key: 'common:too_long', options: { max: 40 } },
    },
  ],
  [{ officeFloor: '2' }, { officeRoom: noRoom, officeDistrictAndArea: noDistrict }],
  [{ officeRoom: ' 1 ' }, { officeFloor: noFloor, officeDistrictAndArea: noDistrict }],
  [{ officeBlock: 'A' }, { officeRoom: noRoom, officeFloor: noFloor, officeDistrictAndArea: noDistrict }],
  [{ officeDistrictAndArea: kowloon }, { officeRoom: noRoom, officeFloor: noFloor }],
  [
    { officeRoom: '室', officeFloor: '12345', officeDistrictAndArea: kowloon },
    {
      officeRoom: 'employmentInfo:form_error_in_english',
      officeFloor: { key: 'common:too_long', options: { max: 4 } },
    },
  ],
])

// `whenEmployed` leaves its rules out for this status, so even a name of 71 letters passes against
// a limit of 70. `monthlyIncome` stands outside that condition and keeps its limit.
testSchema("company of a customer who doesn't work", zolvaCompanyInfoSchema, { employmentStatus: 'retired' }, [
  // These fields were filled in before the status changed, and are hidden now.
  [{ officeRoom: '室', officeBlock: '座', officeTel: '1', companyName: letters(71) }, {}],
  [
    { monthlyIncome: 1_000_000 },
    {
      monthlyIncome: { key: 'occupation:form_error_max_limit', options: { amount: '999,999' } },
    },
  ],
])

const noPhone = { residentialPhoneNo: 'zolvaResidential:zolvaResidential_phone_error' }
/**
 * These five are required when there is no phone number. Block and street have only a format rule,
 * so they can't be missing.
 */
const noAddress = {
  districtAndArea: noDistrict,
  flatOrRoom: 'residential:form_error_invalid_room',
  floor: 'residential:form_error_invalid_floor',
  estateOrGarden: 'residential:form_error_invalid_estate',
  residenceType: 'residential:form_error_invalid_residence_type',
}
const address = {
  districtAndArea: kowloon,
  flatOrRoom: 'A',
  floor: '1',
  estateOrGarden: 'Sunny Garden',
  residenceType: 'rented',
}

// With the section closed, even a complete address doesn't replace the phone number. A phone
// number in turn switches off the rules of the floor, which is why "樓" passes in the base values,
// while block and street are checked regardless.
testSchema(
  'home, with the address section closed',
  ZolvaResidentialSchema(false),
  { residentialPhoneNo: '21234567', floor: '樓' },
  [
    [
      { residentialPhoneNo: '', floor: '', districtAndArea: {} },
      { ...noPhone, ...noAddress },
    ],
    [{ residentialPhoneNo: '', ...address }, noPhone],
    [{ residentialPhoneNo: '51234567' }, { residentialPhoneNo: 'zolvaResidential:zolvaResidential_phone_format' }],
    [{ residentialPhoneNo: '2123' }, { residentialPhoneNo: 'zolvaResidential:zolvaResidential_phone_error_length' }],
    [
      { blockOrTower: '座', streetOrRoadNo: '號', streetOrRoad: '街' },
      {
        blockOrTower: 'residential:form_error_invalid_block_format',
        streetOrRoadNo: 'employmentInfo:form_error_in_english',
        streetOrRoad: 'employmentInfo:form_error_in_english',
      },
    ],
  ],
)

// The base has no phone number and passes, because the address counts. An empty object is truthy,
// so `districtAndArea: {}` still begins the address and the phone isn't asked for. With
// `undefined` there, all five parts are empty and the phone's error joins the others.
testSchema('home, with the address section open', ZolvaResidentialSchema(true), address, [
  [
    { flatOrRoom: '室', floor: '樓', estateOrGarden: '花園' },
    {
      flatOrRoom: 'employmentInfo:form_error_in_english',
      floor: 'residential:form_error_invalid_floor_format',
      estateOrGarden: 'residential:form_error_invalid_estate_format',
    },
  ],
  [{ districtAndArea: {}, flatOrRoom: '', floor: '', estateOrGarden: '', residenceType: '' }, noAddress],
  [
    { districtAndArea: undefined, flatOrRoom: '', floor: '', estateOrGarden: '', residenceType: '' },
    {
      ...noPhone,
      ...noAddress,
    },
  ],
])

const autoPay = {
  englishName: 'CHAN Tai Man',
  isAgreeTerms: true,
  hkid: HKID,
  bankName: 'Harbour Bank',
  bankCode: '024',
  bankAccount: '123456789',
}
/**
 * A name that is too long gets this text too, not just an empty one.
 */
const noOtherBank = { otherBankName: 'loanOffer:form_error_other_bank_name_empty' }

// The first rule that fails gives the message: "123-456" is too short as well, but the digits are
// checked before the length. Accounts of 8 and 35 digits lie just outside the allowed 9 to 34.
testSchema('AutoPay', autoPayServiceSchema, autoPay, [
  [
    { englishName: '', isAgreeTerms: false, hkid: undefined, bankName: '', bankCode: '', bankAccount: '' },
    {
      englishName: 'autoPayService:form_english_name',
      isAgreeTerms: 'Please confirm you have read and agreed Declarations and Terms & Conditions.',
      hkid: 'personalInfo:form_error_invalid_hkid',
      bankName: 'autoPayService:pull_down_bank_name',
      bankCode: 'autoPayService:form_bank_code_not_empty',
      bankAccount: 'loanOffer:form_error_bank_acc_empty',
    },
  ],
  [
    { englishName: '陳', bankCode: '02a', bankAccount: '123-456' },
    {
      englishName: 'autoPayService:form_english_name_format',
      bankCode: 'autoPayService:form_bank_code_not_empty',
      bankAccount: 'autoPayService:form_bank_account_no_not_empty',
    },
  ],
  [
    { englishName: letters(45), bankAccount: '12345678' },
    {
      englishName: { key: 'common:too_long', options: { max: 44 } },
      bankAccount: 'loanOffer:form_error_bank_acc_length',
    },
  ],
  [{ bankAccount: '1'.repeat(35) }, { bankAccount: 'loanOffer:form_error_bank_acc_length' }],
])

test('AutoPay requires the name of a bank that isn\'t listed, if "other" was chosen in the present language', () => {
  const values = { ...autoPay, bankName: i18n.t('autoPayService:other') }
  expect(validate(autoPayServiceSchema, values)).toEqual(noOtherBank)
  expect(validate(autoPayServiceSchema, { ...values, otherBankName: letters(45) })).toEqual(noOtherBank)
  expect(validate(autoPayServiceSchema, { ...values, otherBankName: letters(44) })).toEqual({})
  // `values` still holds the word for "other" in the previous language. It no longer matches, so
  // the bank's name isn't required. The schema was built on import, so the rule must look the word
  // up while validating.
  i18n.changeLanguage('en')
  expect(validate(autoPayServiceSchema, values)).toEqual({})
  expect(
    validate(autoPayServiceSchema, { ...autoPay, bankName: i18n.t('autoPayService:other', { lng: 'en' }) }),
  ).toEqual(noOtherBank)
  // The translator is shared, so whatever runs next would otherwise get English.
  i18n.changeLanguage('tc')
})

// The last argument is the available credit, handed over as the validation context. An amount
// equal to it passes.
testSchema(
  'fund transfer',
  fundTransferSchema,
  { fundTransferAmount: 5000 },
  [
    [
      { fundTransferAmount: 5001 },
      { fundTransferAmount: 'fundTransfer:form_error_invalid_amount_exceed_credit_limit' },
    ],
  ],
  5000,
)
// A credit of 0 turns into `Infinity` in the schema, which leaves only the fixed limits of 100 and
// 250,000. Both limits are themselves allowed.
testSchema(
  'fund transfer with unknown credit',
  fundTransferSchema,
  { fundTransferAmount: '250000' },
  [
    [{ fundTransferAmount: '' }, { fundTransferAmount: 'fundTransfer:form_error_invalid_amount' }],
    [
      { fundTransferAmount: 99 },
      {
        fundTransferAmount: {
          key: 'fundTransfer:form_error_invalid_amount_min_withdrawal',
          options: { amount: '100' },
        },
      },
    ],
    [
      { fundTransferAmount: 250_001 },
      {
        fundTransferAmount: {
          key: 'fundTransfer:form_error_invalid_amount_max_withdrawal',
          options: { amount: '250,000' },
        },
      },
    ],
  ],
  0,
)

// There is no lower limit, so a request for 1 passes.
testSchema('credit limit', increaseCreditLimitSchema, { requestedCreditLimit: 1, contactNumber: '61234567' }, [
  [
    { requestedCreditLimit: '', contactNumber: '' },
    {
      requestedCreditLimit: 'increaseCreditLimit:form_error_invalid_amount',
      contactNumber: 'mobileVerification:form_error_invalid_mobile',
    },
  ],
  [
    { requestedCreditLimit: 3_000_001 },
    {
      requestedCreditLimit: {
        key: 'increaseCreditLimit:form_error_invalid_amount_max',
        options: { amount: '3,000,000' },
      },
    },
  ],
])

/**
 * Serves as the message for a missing amount and as the beginning of the keys for both limits.
 */
const repaymentText = 'repayment:repayment_qr_info.form_error_invalid_amount'
testSchema('repayment', getRepaymentQRAmountSchema(100, 10_000), { repaymentQRAmount: '100' }, [
  [{ repaymentQRAmount: undefined }, { repaymentQRAmount: repaymentText }],
  [
    { repaymentQRAmount: 99 },
    {
      repaymentQRAmount: { key: `${repaymentText}_min_withdrawal`, options: { amount: '100' } },
    },
  ],
  [
    { repaymentQRAmount: 10_001 },
    {
      repaymentQRAmount: { key: `${repaymentText}_max_withdrawal`, options: { amount: '10,000' } },
    },
  ],
])
