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

/** Set if the applicant entered another value than iAM Smart returned. */
type ChangeFlag = `is${
  | 'ChineseName'
  | 'MaritalStatus'
  | 'OfficePhone'
  | 'HomePhone'
  | `Residential${
      'Room' | 'Floor' | 'Block' | 'Building' | 'StreetNo' | 'Street' | 'Area' | 'District' | 'EstateName'}`}Changed`

/** The applicant's personal data, as iAM Smart returned it. */
export type FormFillingRecord = { [field in PersonalField]?: string | null } & { [flag in ChangeFlag]?: boolean }
