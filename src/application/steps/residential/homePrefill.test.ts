/*
 * Checks the path of an address from an iAM Smart profile into the home form: which values are
 * prefilled, which field then gets the focus, and whether a district chosen later contradicts the
 * profile. The functions take plain objects and return their result, so no store or screen is set
 * up here.
 */
import { getHomeFromIamSmart, isOtherDistrict, getInitialField } from './homePrefill'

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

test('iAM Smart fills in only untouched fields', () => {
  // Only undefined counts as untouched. The applicant's empty street therefore keeps out Lantern
  // Road, just as flat C keeps out room B. The floor is missing from the result because the
  // profile's value is empty.
  expect(getHomeFromIamSmart({ streetOrRoad: '', flatOrRoom: 'C' }, profile)).toEqual({
    estateOrGarden: 'Willow Court',
    blockOrTower: '3 , Fern House',
    streetOrRoadNo: '12',
    districtAndArea: { districtValue: 'KL' },
  })
  // The home has an area but no districtValue. Either of them counts as a district, so NT is not
  // filled in.
  expect(getHomeFromIamSmart({ districtAndArea: { area: 'Wan Chai' } }, { residentialDistrict: 'NT' })).toEqual({})
  // The mapping gives no region for MACAU, so no district is added.
  expect(getHomeFromIamSmart({}, { residentialDistrict: 'MACAU' })).toEqual({})
})

test.each([
  ['the phase is added to the name of the estate', { residentialEstatePhase: '2' }, '2, Willow Court'],
  [
    'a phase that the name has already is not added',
    { residentialEstateName: 'Willow Court 2', residentialEstatePhase: '2' },
    'Willow Court 2',
  ],
  ['a phase without a name is left out', { residentialEstateName: null, residentialEstatePhase: '2' }, undefined],
])('%s', (_, change, estate) => {
  // Phase 2 turns Willow Court into '2, Willow Court', but 'Willow Court 2' already includes a 2
  // and stays as it is.
  expect(getHomeFromIamSmart({}, { ...profile, ...change }).estateOrGarden).toBe(estate)
})

test('the block is filled in with the building, or with one of the two', () => {
  // The missing half is filtered out before the join, so no ' , ' remains.
  expect(getHomeFromIamSmart({}, { residentialBlock: '3' })).toEqual({ blockOrTower: '3' })
  expect(getHomeFromIamSmart({}, { residentialBuilding: 'Fern House' })).toEqual({ blockOrTower: 'Fern House' })
})

// A phone number is not part of the address check, so a profile with nothing else still leads to
// the search. Room B passes that check, but the name, block, street number and street are not all
// known, so the estate comes first.
test.each([
  ['without an address, the search opens', {}, undefined, 'search'],
  ['nothing gets the focus if there is an address already', { estateOrGarden: 'Willow Court' }, undefined, undefined],
  ['the search opens if iAM Smart knows no address', {}, { homePhone: '21234567' }, 'search'],
  [
    'the building gets the focus if iAM Smart knows a part of the address',
    {},
    { residentialRoom: 'B' },
    'estateOrGarden',
  ],
  ['the district gets the focus if iAM Smart knows building and street', {}, profile, 'districtAndArea'],
  [
    'the building gets the focus if the district is chosen',
    { districtAndArea: { districtValue: 'KL' } },
    profile,
    'estateOrGarden',
  ],
])('%s', (_, home, known, beginning) => {
  expect(getInitialField(home, known)).toBe(beginning)
})

const wongTaiSin = { districtValue: 'KL', area: '黃大仙', areaEN: 'Wong Tai Sin' }
test.each([
  [{ residentialDistrict: 'KLN', residentialArea: 'WONG TAI SIN' }, false],
  [{ residentialDistrict: 'KLN', residentialArea: '黃大仙' }, false],
  [{ residentialDistrict: 'KLN', residentialArea: 'KWUN TONG' }, true],
  [{ residentialDistrict: 'NT' }, true],
  [{}, false],
])('for %j from iAM Smart, Wong Tai Sin is another district: %s', (known, isAnother) => {
  // KLN maps to KL and matches, which leaves the decision to the area, compared in lower case with
  // both names. NT already differs by its district, and an empty profile contradicts nothing.
  expect(isOtherDistrict(known, wongTaiSin)).toBe(isAnother)
})
