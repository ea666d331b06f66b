/** Somebody whom the lender knows. Identity cards are written with a hyphen before their check character. */
export type Person = {
  customerId: string
  mobile: string
  englishSurname: string
  englishGivenName: string
  chineseSurname: string
  chineseGivenName: string
  dob: string
  gender: 'M' | 'F'
  email: string
  maritalStatus: string
  residence: Record<'Room' | 'Floor' | 'Block' | 'StreetNo' | 'Street' | 'Building' | 'Area' | 'District', string>
  residenceType: string
  employmentStatus: string
}

/** Invented people. Those in this list have had a loan before. */
export const PEOPLE: Person[] = [
  {
    customerId: 'A123456-3',
    mobile: '60000001',
    englishSurname: 'CHAN',
    englishGivenName: 'MEI LING',
    chineseSurname: '陳',
    chineseGivenName: '美玲',
    dob: '1990-03-15',
    gender: 'F',
    email: 'meiling@tallyra.example',
    maritalStatus: 'Married',
    residence: {
      Room: 'B',
      Floor: '12',
      Block: 'Block 3',
      StreetNo: '48',
      Street: 'Morning Mist Road',
      Building: 'Willow Villas',
      Area: 'NT',
      District: 'ST',
    },
    residenceType: 'Rented',
    employmentStatus: 'Employed (full time)',
  },
  {
    customerId: 'C765432-2',
    mobile: '60000002',
    englishSurname: 'WONG',
    englishGivenName: 'KA HO',
    chineseSurname: '黃',
    chineseGivenName: '家豪',
    dob: '1985-11-02',
    gender: 'M',
    email: 'kaho@tallyra.example',
    maritalStatus: 'Single',
    residence: {
      Room: '5',
      Floor: '3',
      Block: '',
      StreetNo: '12',
      Street: 'Willow Lane',
      Building: 'Banyan Building',
      Area: 'HK',
      District: 'WCH',
    },
    residenceType: 'Self-Owned',
    employmentStatus: 'Self employed',
  },
]
