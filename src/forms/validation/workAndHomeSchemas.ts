/*
 * Defines the yup schemas for the occupation, employer, home and declaration forms, out of shared
 * rules and a few made here. The stricter home schema is derived from the one for existing
 * customers, so a change to a field that it doesn't replace reaches both. In the declaration, the
 * answer to `anyRelatives` decides which other answers are required.
 */
import { ALLOWED_ADDRESS_CHARACTERS } from '@/core/tables/addressPatterns'
import { flag, form, list, record, text } from './typedYup'
import { enCharRegex, phoneRegex } from './patterns'
import {
  consentRule,
  district,
  districtRule,
  employmentDetailRule,
  monthlyIncomeRule,
  officeAddressRule,
} from './rules'

export const OccupationSchema = form({
  employmentStatus: text().required('occupation:form_error_employment_status_is_empty'),
  monthlyIncome: monthlyIncomeRule.required('occupation:form_error_monthly_income_is_empty'),
  employmentDetail: employmentDetailRule,
})

/**
 * `officeTel` has a lower limit but no upper one: 7 characters fail, 8 or more pass.
 * `officeBuilding` passes its own message for the limit, so its error differs from that of the
 * other address lines.
 */
export const employmentInfoSchema = form({
  companyName: text().max(70).required('employmentInfo:form_office_name_error'),
  officeDistrictAndArea: district,
  officeTel: text().min(8, 'employmentInfo:form_office_tel_error'),
  officeRoom: officeAddressRule(4),
  officeFloor: officeAddressRule(4),
  officeBlock: officeAddressRule(40),
  officeBuilding: officeAddressRule(40, 'common:address.character_limit_error_40'),
  officeStreetNo: officeAddressRule(4),
  officeStreet: officeAddressRule(40),
})
/**
 * The same object, so a rule changed for one form changes for the other.
 */
export const existingEmploymentInfoSchema = employmentInfoSchema

/**
 * Not required here, so that both home schemas can share it. Yup schemas are immutable:
 * `room.required(...)` below makes a new one and leaves this one optional.
 */
const room = text().trim().matches(enCharRegex, 'residential:form_error_invalid_room_format')
/**
 * `trim` changes the value before the pattern is tested, so ' 12 ' is matched as '12'.
 */
const floor = text().trim().matches(enCharRegex, 'residential:form_error_invalid_floor_format')

/** For existing customers. Only the estate is required, because the lender may already know the rest. */
export const existingResidentialInfoSchema = form({
  flatOrRoom: room,
  floor,
  blockOrTower: text().trim().max(40, 'common:address.character_limit_error_40'),
  estateOrGarden: text()
    .trim()
    .matches(enCharRegex, 'residential:form_error_invalid_estate_format')
    .required('residential:form_error_invalid_estate')
    .max(40, 'common:address.character_limit_error_40'),
  streetOrRoadNo: text().trim(),
  streetOrRoad: text().trim(),
  districtAndArea: district,
  residenceType: text(),
  residentialPhoneNo: text()
    .matches(phoneRegex, 'residential:form_error_invalid_phone_no_format')
    .min(8, 'residential:form_error_invalid_phone_no_length'),
})

/**
 * `shape` replaces a field of the same name as a whole. That is why the estate repeats its
 * trimming and its limit of 40 here. Fields that aren't named, such as the block and the phone
 * number, keep the rules from above.
 */
export const residentialInfoSchema = existingResidentialInfoSchema.shape({
  flatOrRoom: room.required('residential:form_error_invalid_room'),
  floor: floor.required('residential:form_error_invalid_floor'),
  estateOrGarden: text()
    .trim()
    .matches(ALLOWED_ADDRESS_CHARACTERS, 'residential:form_error_invalid_estate_format')
    .required('residential:form_error_invalid_estate')
    .max(40, 'common:address.character_limit_error_40'),
  districtAndArea: districtRule,
  residenceType: text().required('residential:form_error_invalid_residence_type'),
})

/**
 * While `anyRelatives` is empty, neither condition holds, so its own error is the one shown.
 */
export const declarationSchema = form({
  anyRelatives: text().required('declaration:form_error_select'),
  formerEmployee: text().when('anyRelatives', {
    is: 'Y',
    // Extends the field's own schema, while the two conditions below put a new one in its place.
    then: answer => answer.required('declaration:form_error_select'),
  }),
  promise: flag().when('anyRelatives', { is: 'N', then: () => consentRule('Please select the checkbox.') }),
  relatives: list(record({ name: text(), type: text() })).when('anyRelatives', {
    is: 'Y',
    // Replaces the lenient list, so the record is written out again with both texts required.
    // There is no minimum length, so 'Y' with an empty list passes.
    then: () =>
      list(
        record({
          name: text().required('declaration:form_error_invalid_provide_name'),
          type: text().required('declaration:form_error_invalid_your_relationship'),
        }),
      ),
  }),
})
