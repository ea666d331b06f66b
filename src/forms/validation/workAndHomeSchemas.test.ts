/*
 * Checks the schemas for occupation, employer, home and declaration against tables of cases. A
 * testSchema call gets a name, a schema, starting values, and rows that pair changes to those
 * values with the errors expected, so a row states just what differs. An empty error object means
 * that the row must pass. Errors are listed by field path, such as `relatives.1.type`, and are
 * either a text or a key with its options.
 */
import { letters, testSchema } from './testing/testSchema'
import {
  declarationSchema,
  employmentInfoSchema,
  existingResidentialInfoSchema,
  OccupationSchema,
  residentialInfoSchema,
} from './workAndHomeSchemas'

/**
 * The three parts of the detail share this message, so the path alone tells which one is missing.
 */
const noDetail = 'occupation:form_error_employment_detail_is_empty'
/**
 * The error of a length rule without a message of its own. It carries the limit as an option, so
 * one text serves 4, 40 and 70.
 */
const tooLong = (max: number) => ({ key: 'common:too_long', options: { max } })

// 999,999 is the highest income that passes and 1,000,000 fails, with the limit already formatted
// in the options. A student needs no employment detail, while employedPT, employedFT and
// selfEmployed need all three parts. With an empty status, just the status itself is reported and
// not the missing detail.
testSchema('occupation', OccupationSchema, { employmentStatus: 'student', monthlyIncome: 999_999 }, [
  [{ employmentStatus: 'employedPT', employmentDetail: { industry: '1', occupation: '2', position: '3' } }, {}],
  [
    { employmentStatus: 'employedFT' },
    {
      'employmentDetail.industry': noDetail,
      'employmentDetail.occupation': noDetail,
      'employmentDetail.position': noDetail,
    },
  ],
  [
    { employmentStatus: 'selfEmployed', employmentDetail: { industry: '1', occupation: '2' } },
    {
      'employmentDetail.position': noDetail,
    },
  ],
  [
    { employmentStatus: '', monthlyIncome: '' },
    {
      employmentStatus: 'occupation:form_error_employment_status_is_empty',
      monthlyIncome: 'occupation:form_error_monthly_income_is_empty',
    },
  ],
  [{ monthlyIncome: 'a' }, { monthlyIncome: 'occupation:form_error_not_a_number' }],
  [
    { monthlyIncome: 1_000_000 },
    {
      monthlyIncome: { key: 'occupation:form_error_max_limit', options: { amount: '999,999' } },
    },
  ],
])

// The values that are too long are one over their limit: 71 for 70, 41 for 40 and 5 for 4. ' 1234
// ' has 6 characters with its spaces but fits the limit of 4, so the room is trimmed before it is
// measured. A street of one space is an error, although a street that is left out isn't. The
// company name may hold Chinese, the address may not.
testSchema('employer', employmentInfoSchema, { companyName: 'Orvane 有限公司', officeRoom: ' 1234 ' }, [
  [{ companyName: '' }, { companyName: 'employmentInfo:form_office_name_error' }],
  [
    { companyName: letters(71), officeTel: '2123456' },
    {
      companyName: tooLong(70),
      officeTel: 'employmentInfo:form_office_tel_error',
    },
  ],
  [
    { officeRoom: '12345', officeFloor: '12345', officeStreetNo: '12345' },
    {
      officeRoom: tooLong(4),
      officeFloor: tooLong(4),
      officeStreetNo: tooLong(4),
    },
  ],
  [
    { officeBlock: letters(41), officeBuilding: letters(41), officeStreet: letters(41) },
    {
      officeBlock: tooLong(40),
      officeBuilding: 'common:address.character_limit_error_40',
      officeStreet: tooLong(40),
    },
  ],
  [
    { officeRoom: '室', officeStreet: ' ' },
    {
      officeRoom: 'employmentInfo:form_error_in_english',
      officeStreet: 'employmentInfo:form_error_in_english',
    },
  ],
])

/**
 * Satisfies residentialInfoSchema, so the rows below need to name just the fields they break. The
 * block and the street are in Chinese because those fields have no character check, unlike the
 * room, the floor and the estate.
 */
const home = {
  flatOrRoom: 'A',
  floor: '1',
  blockOrTower: '第一座',
  estateOrGarden: 'Sunny Garden (Phase 2)',
  streetOrRoad: '彌敦道',
  districtAndArea: { district: 'Kowloon', districtValue: 'KL', area: 'Mong Kok', areaValue: 'MK' },
  residenceType: 'rented',
  residentialPhoneNo: '21234567',
}

// The first row shows that null passes in optional fields. A blank room is a format error but a
// blank estate is a missing one, because the estate is matched against another pattern. The phone
// number '9' is both malformed and too short, and the format is what gets reported, while '2123'
// is just too short. A district without an `areaValue` counts as not chosen.
testSchema('home', residentialInfoSchema, home, [
  [{ blockOrTower: null, streetOrRoadNo: null, streetOrRoad: null, residentialPhoneNo: '' }, {}],
  [
    { flatOrRoom: '  ', floor: '樓', estateOrGarden: 'a@b' },
    {
      flatOrRoom: 'residential:form_error_invalid_room_format',
      floor: 'residential:form_error_invalid_floor_format',
      estateOrGarden: 'residential:form_error_invalid_estate_format',
    },
  ],
  [
    { flatOrRoom: '', floor: '', estateOrGarden: '', residenceType: '', districtAndArea: undefined },
    {
      flatOrRoom: 'residential:form_error_invalid_room',
      floor: 'residential:form_error_invalid_floor',
      estateOrGarden: 'residential:form_error_invalid_estate',
      residenceType: 'residential:form_error_invalid_residence_type',
      districtAndArea: 'residential:form_error_invalid_district',
    },
  ],
  [{ estateOrGarden: ' ' }, { estateOrGarden: 'residential:form_error_invalid_estate' }],
  [
    { blockOrTower: letters(41), estateOrGarden: letters(41) },
    {
      blockOrTower: 'common:address.character_limit_error_40',
      estateOrGarden: 'common:address.character_limit_error_40',
    },
  ],
  [
    { districtAndArea: { districtValue: 'KL', areaValue: '' }, residentialPhoneNo: '9' },
    {
      districtAndArea: 'residential:form_error_invalid_district',
      residentialPhoneNo: 'residential:form_error_invalid_phone_no_format',
    },
  ],
  [{ residentialPhoneNo: '2123' }, { residentialPhoneNo: 'residential:form_error_invalid_phone_no_length' }],
])

// The starting estate 'a@b' is one that residentialInfoSchema refuses, as this schema matches it
// against a different pattern. The room, the floor and the phone number may be left out, but are
// still checked once they are filled in.
testSchema('home of an existing customer', existingResidentialInfoSchema, { estateOrGarden: 'a@b' }, [
  [{ estateOrGarden: '' }, { estateOrGarden: 'residential:form_error_invalid_estate' }],
  [
    { estateOrGarden: '花園', flatOrRoom: '室', floor: '樓', residentialPhoneNo: '2123' },
    {
      estateOrGarden: 'residential:form_error_invalid_estate_format',
      flatOrRoom: 'residential:form_error_invalid_room_format',
      floor: 'residential:form_error_invalid_floor_format',
      residentialPhoneNo: 'residential:form_error_invalid_phone_no_length',
    },
  ],
])

// `promise` matters just for the answer 'N': with 'Y' or no answer, false brings no error. The
// empty relative in the starting values is ignored under 'N'. Under 'Y' an empty list passes, but
// its entries are checked one by one: Bob at index 1 lacks a type, and the entry at index 2 lacks
// both name and type.
testSchema('declaration', declarationSchema, { anyRelatives: 'N', promise: true, relatives: [{}] }, [
  [{ promise: false }, { promise: 'Please select the checkbox.' }],
  [{ anyRelatives: '', promise: false }, { anyRelatives: 'declaration:form_error_select' }],
  [{ anyRelatives: 'Y', promise: false, formerEmployee: 'N', relatives: [] }, {}],
  [
    { anyRelatives: 'Y', formerEmployee: '', relatives: [{ name: 'Ann', type: 'Spouse' }, { name: 'Bob' }, {}] },
    {
      formerEmployee: 'declaration:form_error_select',
      'relatives.1.type': 'declaration:form_error_invalid_your_relationship',
      'relatives.2.name': 'declaration:form_error_invalid_provide_name',
      'relatives.2.type': 'declaration:form_error_invalid_your_relationship',
    },
  ],
])
