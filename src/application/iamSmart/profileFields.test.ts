/*
 * Checks which values of a profile pass the shape, and that the form's own schema refuses the same
 * values that the shape leaves out.
 */
import { formatDate } from '@/core/helpers/formats'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { parseOrUndefined } from '@/core/shapes'
import { hkidInfoSchema } from '@/forms/validation'
import { iamSmartProfileShape } from './profileFields'

const tellsOf = (profile: FormFillingRecord) => parseOrUndefined(iamSmartProfileShape, profile)

/**
 * The check digit 3 fits A123456, so the same number with a 4 is refused below.
 */
const mei = {
  englishSurname: 'CHAN',
  englishGivenName: "Mei-Ling O'Brien",
  dob: '1990-03-15',
  hkid: 'A123456-3',
  gender: 'F',
  chineseSurname: '陳',
  residentialFloor: '3',
}

test('a valid profile stays unchanged', () => {
  expect(tellsOf(mei)).toEqual(mei)
  // The age from iAM Smart is correct, so a date that the form refuses for the age stays.
  expect(tellsOf({ ...mei, dob: '2020-02-29' })).toMatchObject({ dob: '2020-02-29' })
})

test.each([
  { englishSurname: 'CHAN, WONG' },
  { englishGivenName: 'MEI  LING' },
  { englishGivenName: '美玲' },
  { dob: '1955-00-00' },
  { dob: '1955-02-30' },
  { dob: '1955' },
  { hkid: 'A123456-4' },
])('only the value that the form would refuse is left out: %j', wrong => {
  const known = { ...mei, ...wrong }
  // The form holds the identity card number in two parts: A123456-4 becomes the number A123456 and
  // the checksum 4.
  const [idNum, checksum] = known.hkid.split('-')
  const [field] = Object.keys(wrong) as [keyof typeof wrong]
  const answers = { ...known, dob: formatDate(known.dob), hkid: { idNum, checksum } }
  expect(() => hkidInfoSchema.validateSyncAt(field, answers)).toThrow()
  // The other fields must survive, so one bad value doesn't cost the applicant the whole profile.
  expect(tellsOf(known)).toEqual({ ...mei, [field]: undefined })
})
