/*
 * Holds the constants for filling in a form with data from the iAM Smart app: the start of the
 * link, two source values, two Redux action types and a blank profile. The link already ends in
 * "?", so the query follows without another one, and the scheme from the settings must bring its
 * own separator, as none is added here. The blank profile sets flags to false and all else to
 * undefined; `satisfies` stops compilation when a field of `FormFillingRecord` is missing from it.
 */
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { settings } from '@/platform/settings'

/** The link that opens form filling in the iAM Smart app. Append the query. */
export const IAMSMART_FORM_FILLING = `${settings.iamSmartUrlScheme}v2_anon_form-filling?`
export const IAMSMART_IOS_SOURCE = 'App_Link'
export const IAMSMART_ANDROID_SOURCE = 'App_Package'

// Action types that start a saga
export const IAMSMART_FETCH_TICKET_ID_REQUEST_SAGA = 'FETCH_TICKET_ID_REQUEST'
/**
 * The text is shorter than the constant's name, so dispatch and match through the constant.
 */
export const IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA = 'FETCH_PROFILE_FORM_INFO_REQUEST'

/** Clears every field of a profile when it is spread over it. */
export const FormFillingEmptySet = {
  englishSurname: undefined,
  englishGivenName: undefined,
  chineseSurname: undefined,
  chineseGivenName: undefined,
  isChineseNameChanged: false,
  hkid: undefined,
  dob: undefined,
  gender: undefined,
  mobileNumber: undefined,
  emailAddress: undefined,
  maritalStatus: undefined,
  isMaritalStatusChanged: false,
  officePhone: undefined,
  homePhone: undefined,
  isOfficePhoneChanged: false,
  isHomePhoneChanged: false,
  educationLevel: undefined,
  residentialRoom: undefined,
  isResidentialRoomChanged: false,
  residentialFloor: undefined,
  isResidentialFloorChanged: false,
  residentialBlock: undefined,
  isResidentialBlockChanged: false,
  residentialBuilding: undefined,
  isResidentialBuildingChanged: false,
  residentialStreetNo: undefined,
  isResidentialStreetNoChanged: false,
  residentialStreet: undefined,
  isResidentialStreetChanged: false,
  residentialArea: undefined,
  isResidentialAreaChanged: false,
  residentialDistrict: undefined,
  isResidentialDistrictChanged: false,
  residenceType: undefined,
  residentialEstateName: undefined,
  residentialEstatePhase: undefined,
  isResidentialEstateNameChanged: false,
  iamSmartTrxId: undefined,
  idvSessionId: undefined,
} satisfies Record<keyof FormFillingRecord, false | undefined>
