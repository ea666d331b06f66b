import { i18n } from '@/i18n/translator'
import {
  formattedCompanyAddress,
  formattedCompanyInfo,
  formattedResidentialAddress,
  getDistrictNameByLang,
  getGivenNameByLang,
  jobFormatter,
  setDistrictAndArea,
} from './addresses'

const place = { areaEN: 'Sha Tin', districtEN: 'New Territories' }
const office = {
  officeRoom: '12',
  officeFloor: '3',
  officeBlock: 'B',
  officeBuilding: 'Harbour Centre',
  officeStreetNo: '8',
  officeStreet: 'Example Road',
  officeDistrictAndArea: place,
}
const residence = {
  flatOrRoom: 'A',
  floor: '5',
  blockOrTower: '2',
  streetOrRoadNo: '8',
  streetOrRoad: 'Example Road',
  districtAndArea: place,
}

test('formats an office address in three lines', () => {
  i18n.changeLanguage('tc')
  const rest = '\n8, Example Road\nSha Tin, New Territories'
  expect(formattedCompanyInfo(office, 'en')).toBe(`Room 12, 3/F, B, Harbour Centre${rest}`)
  expect(formattedCompanyInfo(office, 'tc')).toBe(`12室, 3樓, B, Harbour Centre${rest}`)
  expect(formattedCompanyInfo({ officeBuilding: 'Harbour Centre' }, 'en')).toBe('Harbour Centre\n\n')
})

test('formats an office address in one line', () => {
  expect(formattedCompanyAddress(office)).toBe(
    'Room/Flat 12, 3/F, B, Harbour Centre, 8 Example Road, Sha Tin, New Territories',
  )
  expect(formattedCompanyAddress({ officeBuilding: 'Harbour Centre' })).toBe('Harbour Centre, ')
})

test.each([
  ['2, Garden Estate', 'Phase 2, Garden Estate, '],
  ['3A , Garden Estate', 'Phase 3A, Garden Estate, '],
  ['II, Garden Estate', 'Phase II, Garden Estate, '],
  ['Block A, Lantern Mansions', 'Block A, Lantern Mansions, '],
  ['Phase 2, Garden Estate', 'Phase 2, Garden Estate, '],
  ['Ivy House, Garden Estate, Phase 2', 'Ivy House, Garden Estate, Phase 2, '],
  ['Garden Estate', 'Garden Estate, '],
  [', Garden Estate', ', Garden Estate, '],
  ['', ''],
])('formats a home address in the estate "%s"', (estateOrGarden, written) => {
  expect(formattedResidentialAddress({ ...residence, estateOrGarden })).toBe(
    `Room/Flat A, 5/F, Block/Tower 2, ${written}8 Example Road, Sha Tin, New Territories`,
  )
})

test('returns an empty text without a home address', () => expect(formattedResidentialAddress(undefined)).toBe(''))

test('sets the form field to the chosen district with its English names', () => {
  const districtList = {
    NT: [{ areaCode: 'NT', districtCode: 'ST', districtDescriptionEng: 'Sha Tin', districtDescriptionChi: '沙田' }],
  }
  const setFieldValue = jest.fn()
  const chosen = { district: '新界', area: '沙田', districtValue: 'NT', areaValue: 'ST' }
  setDistrictAndArea(chosen, districtList, 'districtAndArea', setFieldValue)
  expect(setFieldValue).toHaveBeenLastCalledWith('districtAndArea', { ...chosen, ...place }, true)
  setDistrictAndArea({ ...chosen, areaValue: 'XX' }, districtList, 'districtAndArea', setFieldValue)
  expect(setFieldValue.mock.lastCall[1]).toMatchObject({ districtEN: 'New Territories', areaEN: undefined })
  expect([
    getDistrictNameByLang('tc', 'KL'),
    getDistrictNameByLang(undefined, 'KL'),
    getDistrictNameByLang('tc', 'XX'),
  ]).toEqual(['九龍', 'Kowloon', undefined])
})

test.each([
  [jobFormatter({ industry: 'Banking', occupation: 'Clerk', position: 'Officer' }), 'Banking - Clerk - Officer'],
  [jobFormatter({ industry: null, occupation: 'Clerk' }), ' - Clerk'],
  [jobFormatter(undefined), ''],
  [getGivenNameByLang('en', { sex: 'M', givenNameEn: 'Tai Man' }), 'Mr. Tai Man'],
  [getGivenNameByLang('tc', { sex: 'F', givenNameChi: '大文' }), '大文Ms.'],
  [getGivenNameByLang('tc', { givenNameEn: 'Tai Man' }), ' Tai Man'],
  [getGivenNameByLang('en', { sex: 'U' as never, givenNameEn: 'Tai Man' }), ' Tai Man'],
])('formats a job or a name as "%s"', (written, expected) => expect(written).toBe(expected))
