import { iAMSmartDistrictMapping } from '@/application/iamSmart/profileFields'
import type { DistrictAndArea } from '@/core/helpers/addresses'
import type { ApplicationForms } from '@/core/records/application'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { getFirstHouseNumber } from '@/forms/address/shortenAddress'

type Home = ApplicationForms['residentialValues']

const hasDistrict = ({ districtAndArea }: Home) => !!(districtAndArea?.districtValue || districtAndArea?.area)

function nameOfEstate({ residentialEstateName: name, residentialEstatePhase: phase }: FormFillingRecord) {
  return name && phase && !name.includes(phase) ? `${phase}, ${name}` : name
}

/**
 * Returns the home address and phone number from iAM Smart, without the fields that the applicant has already touched
 * in `home`. `districtAndArea` has only the large area, such as Kowloon.
 */
export function getHomeFromIamSmart(home: Home, profile: FormFillingRecord): Home {
  const region = iAMSmartDistrictMapping[profile.residentialDistrict ?? '']
  const known = {
    estateOrGarden: nameOfEstate(profile),
    blockOrTower: [profile.residentialBlock, profile.residentialBuilding].filter(Boolean).join(' , '),
    streetOrRoadNo: profile.residentialStreetNo && getFirstHouseNumber(profile.residentialStreetNo),
    streetOrRoad: profile.residentialStreet,
    flatOrRoom: profile.residentialRoom,
    floor: profile.residentialFloor,
    residentialPhoneNo: profile.homePhone,
  }
  const missing = Object.entries(known).filter(([name, value]) => value && home[name as keyof Home] === undefined)
  return {
    ...Object.fromEntries(missing),
    ...(region && !hasDistrict(home) && { districtAndArea: { districtValue: region } }),
  }
}

/**
 * Returns the field that gets the focus when the form for the home address opens:
 * - If iAM Smart doesn't know the address: the address search (`search`), or none if `home` already has an estate.
 * - If iAM Smart knows the building and the street, but `home` has no district: the district.
 * - Otherwise: the estate.
 */
export function getInitialField(home: Home, profile: FormFillingRecord = {}) {
  const { residentialEstateName, residentialBlock, residentialStreetNo, residentialStreet } = profile
  const buildingAndStreet = [residentialEstateName, residentialBlock, residentialStreetNo, residentialStreet]
  if (![...buildingAndStreet, profile.residentialFloor, profile.residentialRoom].some(Boolean)) {
    return home.estateOrGarden ? undefined : 'search'
  }
  return buildingAndStreet.every(Boolean) && !hasDistrict(home) ? 'districtAndArea' : 'estateOrGarden'
}

/** Returns whether the chosen district differs from the one in iAM Smart's profile. False if the profile has none. */
export function isOtherDistrict(
  { residentialDistrict, residentialArea }: FormFillingRecord,
  { districtValue, area, areaEN }: DistrictAndArea,
) {
  const names = [area, areaEN].map(name => name?.toLowerCase())
  return (
    (!!residentialDistrict && iAMSmartDistrictMapping[residentialDistrict] !== districtValue) ||
    (!!residentialArea && !names.includes(residentialArea.toLowerCase()))
  )
}
