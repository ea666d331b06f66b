import { Type } from '@sinclair/typebox'
import { randomUUID } from 'node:crypto'
import { DISTRICTS } from './content/districts'
import type { Person } from './content/people'
import { successReply, type Gateway, jsonRequest, refusalReply } from './apiFormat'

const text = Type.String()

/**
 * Adds the routes of iAM Smart, the government's identity app. One returns personal data for the application's forms,
 * always that of the test customer "active". The others return a ticket, and whether iAM Smart is disabled.
 */
export function addIamSmartRoutes(gateway: Gateway) {
  gateway.post('/ovfmobilegateway/api/idv/getIamSmartDisabledStatus', { schema: jsonRequest({}) }, ({ lender }) =>
    successReply(lender.settings.iamSmartDisabled),
  )
  gateway.post(
    '/ovfmobilegateway/api/idv/requestIamSmarTicket',
    { schema: jsonRequest({ formNum: text, formDesc: text }) },
    () => successReply(randomUUID()),
  )

  gateway.post(
    '/ovfmobilegateway/api/idv/fetchIamSmartData',
    {
      schema: jsonRequest({
        openId: Type.String({ minLength: 1 }),
        custId: Type.Null(),
        formRefNo: Type.Union([text, Type.Null()]),
        referenceNo: text,
        iamSmartInstalled: Type.Boolean(),
        deviceId: text,
        deviceBrand: text,
        osVersion: text,
      }),
    },
    ({ lender }) => {
      const [person] = lender.people
      if (!person) return refusalReply(404, 'PROFILE_NOT_FOUND')
      const profile = toProfile(person)
      lender.iamSmartProfiles.set(profile.iamSmartTrxId, profile)
      return successReply(profile)
    },
  )
}

/** The government's codes for the lender's values. */
const MARITAL_CODES: Record<string, string> = { Single: 'S', Married: 'M', Widow: 'W', Divorced: 'D', Separated: 'P' }
const RESIDENCE_CODES: Record<string, string> = {
  'Self-Owned': '01',
  Quarters: '02',
  Rented: '03',
  'Government Estate': '04',
  'Relative Owned': '05',
}
const AREA_CODES: Record<string, string> = { HK: 'HK', KL: 'KLN', NT: 'NT' }
/** Returns a district's name in capitals, as iAM Smart writes it. */
const getDistrictName = (code: string) =>
  DISTRICTS.find(({ districtCode }) => districtCode === code)?.districtDescriptionEng.toUpperCase() ?? ''

const toProfile = ({ customerId, mobile, email, residence, residenceType, maritalStatus, ...person }: Person) => ({
  englishSurname: person.englishSurname,
  englishGivenName: person.englishGivenName,
  chineseSurname: person.chineseSurname,
  chineseGivenName: person.chineseGivenName,
  isChineseNameChanged: false,
  hkid: customerId,
  dob: person.dob,
  gender: person.gender,
  mobileNumber: mobile,
  emailAddress: email,
  maritalStatus: MARITAL_CODES[maritalStatus] ?? '',
  isMaritalStatusChanged: false,
  officePhone: '',
  homePhone: '',
  isOfficePhoneChanged: false,
  isHomePhoneChanged: false,
  educationLevel: '',
  residentialRoom: residence.Room,
  isResidentialRoomChanged: false,
  residentialFloor: residence.Floor,
  isResidentialFloorChanged: false,
  residentialBlock: residence.Block,
  isResidentialBlockChanged: false,
  residentialBuilding: '',
  isResidentialBuildingChanged: false,
  residentialStreetNo: residence.StreetNo,
  isResidentialStreetNoChanged: false,
  residentialStreet: residence.Street,
  isResidentialStreetChanged: false,
  // iAM Smart calls a district "area", and an area "district".
  residentialArea: getDistrictName(residence.District),
  isResidentialAreaChanged: false,
  residentialDistrict: AREA_CODES[residence.Area] ?? '',
  isResidentialDistrictChanged: false,
  residenceType: RESIDENCE_CODES[residenceType] ?? '',
  residentialEstateName: residence.Building,
  residentialEstatePhase: '',
  isResidentialEstateNameChanged: false,
  iamSmartTrxId: randomUUID(),
  idvSessionId: randomUUID(),
})
