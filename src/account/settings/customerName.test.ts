/*
 * Checks which name `getName` picks for a language when both names, one or none exist.
 */
import { getName } from './customerName'

const ENGLISH = { givenNameEn: 'MEI LING', surnameEn: 'CHAN' }
const CHINESE = { surnameCn: '陳', givenNameChi: '美玲' }

// The empty strings matter: they must trigger the fallback just as missing names do.
test.each([
  ['en', { ...ENGLISH, ...CHINESE }, 'MEI LING CHAN'],
  ['tc', { ...ENGLISH, ...CHINESE }, '陳美玲'],
  ['tc', { ...ENGLISH, surnameCn: '', givenNameChi: '' }, 'MEI LING CHAN'],
  ['en', { ...CHINESE, givenNameEn: '', surnameEn: '' }, '陳美玲'],
  ['en', null, ''],
] as const)("returns the name in the app's language (%s), or else in the other one", (language, user, name) => {
  expect(getName(language, user)).toBe(name)
})
