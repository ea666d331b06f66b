import type { FormFillingRecord } from '@/core/records/iamSmart'
import { EMPLOYMENT_FORM, PERSONAL_FORM, RESIDENTIAL_FORM } from '@/core/tables/formNames'

type ProfileField = keyof FormFillingRecord
type ChangeFlag = Extract<ProfileField, `is${string}Changed`>

/** For each form and field, the flag that says whether the customer changed what iAM Smart had filled in. */
export const IAM_SMART_ICON_FIELD_MAP: { [form in string]?: { [field in string]?: ChangeFlag } } = {
  [PERSONAL_FORM]: {
    maritalStatus: 'isMaritalStatusChanged',
  },
  [RESIDENTIAL_FORM]: {
    streetOrRoadNo: 'isResidentialStreetNoChanged',
    flatOrRoom: 'isResidentialRoomChanged',
    floor: 'isResidentialFloorChanged',
    blockOrTower: 'isResidentialBlockChanged',
    estateOrGarden: 'isResidentialBuildingChanged',
    streetOrRoad: 'isResidentialStreetChanged',
    city: 'isResidentialDistrictChanged',
    residentialPhoneNo: 'isHomePhoneChanged',
  },
  [EMPLOYMENT_FORM]: {
    officeTel: 'isOfficePhoneChanged',
  },
}

/** From iAM Smart's areas to ours. */
export const iAMSmartDistrictMapping: { readonly [area in string]?: 'KL' | 'NT' | 'HK' } = {
  KLN: 'KL',
  NT: 'NT',
  HK: 'HK',
}

/** The profile's field for a form's field. Others have the same name. */
export const iAMSmartFormFillingResponseFieldMapping: { readonly [field in string]?: ProfileField } = {
  estateOrGarden: 'residentialEstateName',
  blockOrTower: 'residentialBlock',
  streetOrRoadNo: 'residentialStreetNo',
  streetOrRoad: 'residentialStreet',
  flatOrRoom: 'residentialRoom',
  floor: 'residentialFloor',
  residentialPhoneNo: 'homePhone',
  officeTel: 'officePhone',
}

/** The flag that is set when the customer changes a field of the profile. */
export const changeTrackingMap: { readonly [field in string]?: ChangeFlag } = {
  chineseSurname: 'isChineseNameChanged',
  chineseGivenName: 'isChineseNameChanged',
  residentialEstateName: 'isResidentialEstateNameChanged',
  residentialBlock: 'isResidentialBlockChanged',
  residentialStreet: 'isResidentialStreetChanged',
  residentialStreetNo: 'isResidentialStreetNoChanged',
  residentialRoom: 'isResidentialRoomChanged',
  residentialFloor: 'isResidentialFloorChanged',
  homePhone: 'isHomePhoneChanged',
  officePhone: 'isOfficePhoneChanged',
}
