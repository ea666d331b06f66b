/*
 * Checks how an address from iAM Smart becomes form values, where the form begins, and when a
 * chosen district contradicts the profile. One nearly full profile serves as the base, and tests
 * pass it as it is or spread a small change over it. The tables feed each row to a single
 * assertion, so a new case needs just a row.
 */
import { fromIamSmart, isElsewhere, whereToBegin } from './beginning'

const profile = {
  residentialEstateName: 'Willow Court',
  residentialBlock: '3',
  residentialBuilding: 'Fern House',
  residentialStreetNo: '12-14',
  residentialStreet: 'Lantern Road',
  residentialDistrict: 'KLN',
  residentialRoom: 'B',
  residentialFloor: '',
}

test('iAM Smart fills in what nobody has touched', () => {
  // The empty street counts as touched, so Lantern Road stays out, and flat C keeps out room B.
  // The empty floor yields no field, 12-14 becomes 12, and KLN becomes KL.
  expect(fromIamSmart({ streetOrRoad: '', flatOrRoom: 'C' }, profile)).toEqual({
    estateOrGarden: 'Willow Court',
    blockOrTower: '3 , Fern House',
    streetOrRoadNo: '12',
    districtAndArea: { districtValue: 'KL' },
  })
  // An area without a districtValue is enough to keep the profile's district out.
  expect(fromIamSmart({ districtAndArea: { area: 'Wan Chai' } }, { residentialDistrict: 'NT' })).toEqual({})
  expect(fromIamSmart({}, { residentialDistrict: 'MACAU' })).toEqual({})
})

test.each([
  ['a phase that the name does not tell', { residentialEstatePhase: '2' }, '2, Willow Court'],
  ['one that it does', { residentialEstateName: 'Willow Court 2', residentialEstatePhase: '2' }, 'Willow Court 2'],
  ['a phase without a name', { residentialEstateName: null, residentialEstatePhase: '2' }, undefined],
])('%s', (_, change, estate) => {
  // The change is spread last and so wins over the profile: a null name replaces Willow Court, and
  // phase 2 alone gives no estate.
  expect(fromIamSmart({}, { ...profile, ...change }).estateOrGarden).toBe(estate)
})

test('a block without a building is an address too', () => {
  // With one half missing, no separator may be left behind.
  expect(fromIamSmart({}, { residentialBlock: '3' })).toEqual({ blockOrTower: '3' })
  expect(fromIamSmart({}, { residentialBuilding: 'Fern House' })).toEqual({ blockOrTower: 'Fern House' })
})

test.each([
  ['a newcomer searches', {}, undefined, 'search'],
  ['somebody who comes back is left in peace', { estateOrGarden: 'Willow Court' }, undefined, undefined],
  ['iAM Smart knows no address', {}, { homePhone: '21234567' }, 'search'],
  ['iAM Smart knows a part of it', {}, { residentialRoom: 'B' }, 'estateOrGarden'],
  ['iAM Smart knows all but the district', {}, profile, 'districtAndArea'],
  ['the district is chosen', { districtAndArea: { districtValue: 'KL' } }, profile, 'estateOrGarden'],
])('%s', (_, home, known, beginning) => {
  expect(whereToBegin(home, known)).toBe(beginning)
})

/**
 * The area carries a Chinese and an English name, because a profile may hold either one.
 */
const wongTaiSin = { districtValue: 'KL', area: '黃大仙', areaEN: 'Wong Tai Sin' }
test.each([
  [{ residentialDistrict: 'KLN', residentialArea: 'WONG TAI SIN' }, false],
  [{ residentialDistrict: 'KLN', residentialArea: '黃大仙' }, false],
  [{ residentialDistrict: 'KLN', residentialArea: 'KWUN TONG' }, true],
  [{ residentialDistrict: 'NT' }, true],
  [{}, false],
])('somebody of %j who chooses Wong Tai Sin lives elsewhere: %s', (known, isAnother) => {
  expect(isElsewhere(known, wongTaiSin)).toBe(isAnother)
})
