/** The fields of an address, as two families of forms call them. */
export const HOME_ADDRESS = {
  building: 'estateOrGarden',
  block: 'blockOrTower',
  streetNo: 'streetOrRoadNo',
  street: 'streetOrRoad',
  district: 'districtAndArea',
} as const

export const OFFICE_ADDRESS = {
  building: 'officeBuilding',
  block: 'officeBlock',
  streetNo: 'officeStreetNo',
  street: 'officeStreet',
  district: 'officeDistrictAndArea',
} as const

export type AddressNames = typeof HOME_ADDRESS | typeof OFFICE_ADDRESS
