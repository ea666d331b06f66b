/*
 * Checks the building blocks of the form schemas: identity card numbers, text patterns, the date
 * of birth and picked files. The card functions are called directly, while rules are wrapped in a
 * small form and run through validate, which reports only fields that fail. Patterns are looked up
 * by their export name, so the speed test picks up a new one by itself.
 */
import dayjs from 'dayjs'
import { MAX_BIRTH_DATE, MIN_BIRTH_DATE } from '@/core/tables/choices'
import { validate } from '../validate'
import { convertAndValidateHkid, getHkidErrMsg, validateHkidFormat } from './hkid'
import { form } from './typedYup'
import * as patterns from './patterns'
import { documentListSchema, dobRule } from './rules'

// Brackets may be missing on either side, and case doesn't matter. The check character brings a
// weighted sum to a multiple of 11: K000000 sums to 484, which is 44 times 11, so it takes 0,
// while B000074 sums to 441, needs 10 more, and writes that as A.
test.each([
  'A123456(3)',
  'A1234563',
  'a1234563',
  'A123456(3',
  'A1234563)',
  'K000000(0)',
  'B000074(A)',
  'b000074a',
  'AB987654(3)',
])('%s is the number of an identity card', number => expect(validateHkidFormat(number)).toBe(true))

// A123456(4) has the right form and fails only by its check character, which should be 3. The
// other texts are empty or have the wrong form.
test.each([
  undefined,
  '',
  'A123456(4)',
  'A123456',
  'ABC987654(3)',
  'A12345(3)',
  'A1234567(3)',
  'A 123456(3)',
  'A123456 (3)',
  'A123456((3))',
  ' A1234563',
  '1234563',
  'ß1234563',
])("%s isn't the number of an identity card", number => expect(validateHkidFormat(number)).toBe(false))

// Dropping the format check forgives a wrong check character but not a missing one. The whole
// number may also stand in idNum with an empty checksum.
test.each([
  [{ idNum: 'A123456', checksum: '3' }, true, true],
  [{ idNum: 'A123456', checksum: '4' }, false, true],
  [{ idNum: 'A1234563', checksum: '' }, true, true],
  [{ idNum: 'A123456' }, false, false],
  [{ idNum: '', checksum: '' }, false, false],
  [undefined, false, false],
])('%j is valid with the format check: %s, and without it: %s', (value, checked, unchecked) => {
  expect(convertAndValidateHkid(value)).toBe(checked)
  // Spreading undefined gives an empty object, so the last row passes nothing but the flag.
  expect(convertAndValidateHkid({ ...value, checkFormat: false })).toBe(unchecked)
})

test("the error of an identity card's number says whether it is missing or invalid", () => {
  expect(getHkidErrMsg({ value: { idNum: '', checksum: '' } })).toBe('personalInfo:form_error_invalid_hkid')
  expect(getHkidErrMsg({ value: { idNum: 'A' } })).toBe('personalInfo:form_error_invalid_hkid_format')
})

describe('patterns', () => {
  const cases: [keyof typeof patterns, good: string[], bad: string[]][] = [
    [
      'emailRegex',
      ['ab@c.hk', 'A.b-c_d+e@Mail-1.example.com', 'ab@c.d1', `${'a'.repeat(43)}@mail.hk`.slice(-50)],
      [
        'a@b.com',
        'ab@c.info',
        'ab@c.d',
        'a..b@c.com',
        '.ab@c.com',
        'ab.@c.com',
        'ab@c..com',
        'ab@c-.com',
        'ab@c_d.com',
        'ab@com',
        `${'a'.repeat(44)}@mail.hk`,
        'ab@c.com\n',
        'ab c@d.com',
      ],
    ],
    ['enNameRegex', ["O'Neil", 'Mary-Ann', 'J. R. Smith', 'D\u2019Arcy'], ['Tai  Man', ' Tai', 'Tai ', 'Tai1', '陳']],
    ['cnNameRegex', ['陳', '陳大文', '𠮷田', '〇'], ['陳 大文', '陳a', '', 'カナ', '\uD842']],
    ['mobileRegex', ['4', '91234567'], ['31234567', '+85291234567', '']],
    ['phoneRegex', ['21234567', '31'], ['2', '51234567']],
    ['enCharRegex', ['Flat A, 1/F #2 ~'], ['A\\B', '室', '', 'a\tb']],
    ['newPasswordRegex', ["aA1-_.@'"], ['a b', 'a!', '']],
  ]
  test.each(cases)('%s', (name, good, bad) => {
    for (const text of good) expect([text, patterns[name].test(text)]).toEqual([text, true])
    for (const text of bad) expect([text, patterns[name].test(text)]).toEqual([text, false])
  })

  // A$B stays whole because enNumRegex matches only at the end. 60 stays because no digit follows
  // its zero.
  test.each([
    ['enNumRegex', 'AB$$', 'AB'],
    ['enNumRegex', 'A$B', 'A$B'],
    ['enCharRegexV2', 'Flat 室\\', 'Flat '],
    ['nonDigitRegex', '12-3a', '123'],
    ['letterAndDigitsOnly', 'A-123 456(3)', 'A1234563'],
    ['noZeroRegex', '0', ''],
    ['noZeroInitialRegex', '05', ''],
    ['noZeroInitialRegex', '100', '1'],
    ['noZeroInitialRegex', '60', '60'],
  ] as const)('removing what %s matches turns %j into %j', (name, typed, kept) =>
    expect(typed.replace(patterns[name], '')).toBe(kept),
  )

  test('no pattern is slow, even for hostile texts', () => {
    const pieces = ['a', 'a ', 'a.', 'a@', '1', '$', '陳', '𠮷', ' ', '0']
    const hostile = pieces.flatMap(piece => ['!', 'a', '陳', '\n'].map(end => piece.repeat(50_000) + end))
    // emailRegex rejects anything over 50 characters at once, so only short texts like these
    // exercise its repeated groups.
    hostile.push(`${'a'.repeat(44)}1`, `${'a'.repeat(44)}!`, `ab@${'a'.repeat(44)}!`)
    for (const [name, pattern] of Object.entries(patterns)) {
      // CPU time, unlike elapsed time, doesn't grow while other processes hold the machine. It is
      // in microseconds, so a pattern has two seconds for all the texts together.
      const start = process.cpuUsage()
      for (const text of hostile) text.replace(pattern, '')
      expect([name, process.cpuUsage(start).user < 2_000_000]).toEqual([name, true])
    }
  })
})

describe('a date of birth', () => {
  const judge = (dob: string) => validate(form({ dob: dobRule }), { dob }).dob
  const wrongAge = 'personalInfo:form_error_invalid_dob_age'
  const write = (date: dayjs.Dayjs) => date.format('YYYY/MM/DD')

  // Both comparisons are strict, and writing a date drops its time. The latest day therefore
  // passes only if MAX_BIRTH_DATE lies after midnight, while the earliest day itself is refused.
  test('must be that of a person from 18 to 100 years', () => {
    expect(judge(write(dayjs(MAX_BIRTH_DATE)))).toBeUndefined()
    expect(judge(write(dayjs(MAX_BIRTH_DATE).add(1, 'day')))).toBe(wrongAge)
    expect(judge(write(dayjs(MIN_BIRTH_DATE)))).toBe(wrongAge)
    expect(judge(write(dayjs(MIN_BIRTH_DATE).add(1, 'day')))).toBeUndefined()
  })

  test('is valid even if it had no midnight, so that the phone takes it for the evening before', () => {
    const UsualDate = Date
    globalThis.Date = class extends UsualDate {
      constructor(...parts: ConstructorParameters<typeof UsualDate>) {
        super(...parts)
        // Only dates built from separate parts are shifted, as dayjs does for this notation.
        // 1979/07/01 becomes 23:00 on 30 June.
        if (parts.length > 2 && this.getHours() === 0) this.setHours(-1)
      }
    } as typeof Date
    const verdict = judge('1979/07/01')
    // Restored before the expectation, so that a failed one can't leave the altered class to later
    // tests.
    globalThis.Date = UsualDate
    expect(verdict).toBeUndefined()
  })

  test('must be a day of the calendar, written as YYYY/MM/DD', () => {
    expect(judge('1996/02/29')).toBeUndefined()
    const wrong = ['1995/02/29', '1996/2/29', '1996-02-29', '1996/02/29 ', 'Invalid Date']
    // The filter keeps the texts that got another verdict, so a failure names them.
    expect(wrong.filter(dob => judge(dob) !== wrongAge)).toEqual([])
    expect(judge('')).toBe('personalInfo:form_error_invalid_dob')
  })
})

test('a picked file must have a UUID', () => {
  const judge = (uuid: string) => Object.keys(validate(form({ files: documentListSchema }), { files: [{ uuid }] }))
  // The pattern checks only the grouping and the hexadecimal digits, so any version or variant
  // digit passes.
  expect(judge('0b5c3a52-1f0e-7c1d-0a0b-9f6f2f6f1a11')).toEqual([])
  expect(judge('0b5c3a52')).toEqual(['files.0.uuid'])
})
