/** The names of a home address's fields in the forms. */
export const HOME_ADDRESS_FIELDS = {
  building: 'estateOrGarden',
  block: 'blockOrTower',
  streetNo: 'streetOrRoadNo',
  street: 'streetOrRoad',
  district: 'districtAndArea',
} as const

/** The names of an office address's fields in the forms. */
export const OFFICE_ADDRESS_FIELDS = {
  building: 'officeBuilding',
  block: 'officeBlock',
  streetNo: 'officeStreetNo',
  street: 'officeStreet',
  district: 'officeDistrictAndArea',
} as const

export type AddressFieldNames = typeof HOME_ADDRESS_FIELDS | typeof OFFICE_ADDRESS_FIELDS
