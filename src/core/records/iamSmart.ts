type PersonalField =
  | 'englishSurname'
  | 'englishGivenName'
  | 'chineseSurname'
  | 'chineseGivenName'
  /** With a hyphen before the check character. */
  | 'hkid'
  /** YYYY-MM-DD */
  | 'dob'
  | 'gender'
  | 'mobileNumber'
  | 'emailAddress'
  | 'maritalStatus'
  | 'officePhone'
  | 'homePhone'
  | 'educationLevel'
  | 'residentialRoom'
  | 'residentialFloor'
  | 'residentialBlock'
  | 'residentialBuilding'
  | 'residentialStreetNo'
  | 'residentialStreet'
  | 'residentialArea'
  | 'residentialDistrict'
  | 'residenceType'
  | 'residentialEstateName'
  | 'residentialEstatePhase'
  | 'iamSmartTrxId'
  | 'idvSessionId'

/** The applicant gave another value than iAM Smart. */
type ChangeFlag = `is${
  | 'ChineseName'
  | 'MaritalStatus'
  | 'OfficePhone'
  | 'HomePhone'
  | `Residential${
      'Room' | 'Floor' | 'Block' | 'Building' | 'StreetNo' | 'Street' | 'Area' | 'District' | 'EstateName'}`}Changed`

/** What iAM Smart released about the applicant. */
export type FormFillingRecord = { [field in PersonalField]?: string | null } & { [flag in ChangeFlag]?: boolean }
