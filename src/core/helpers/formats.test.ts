/*
 * Compares the texts that the formatters return with fixed strings. The tables for amounts, phone
 * numbers and names call the formatters while the table is built, so a formatter that throws there
 * stops the file from loading instead of failing one row. The age test also depends on shared
 * state: it replaces the clock, and switches the language of `i18n`, which stays switched
 * afterwards.
 */
import { i18n, type LanguageCode } from '@/i18n/translator'
import {
  accountNumberDisplayFormat,
  bankNameDisplayFormat,
  booleanConvert,
  compact,
  formatAmount,
  formatAmountToFixed,
  formatCompanyPhone,
  formatDate,
  formatDateWithDetail,
  formatDateWithHyphen,
  formatDateWithLanguageDetail,
  formatHKID,
  formatHongKongTime,
  formatPhone,
  formattedResidentialPhone,
  htmlReplace,
  formatDollars,
  toLocalNumber,
  maskedPhone,
  replaceVariable,
  timeDifference,
} from './formats'

// Without a second argument, 1234.5 keeps its decimal. With 0 it is rounded to 1,235. Zero counts
// as an amount, so it doesn't become "N/A".
test.each([
  [formatAmount(3000000), '3,000,000'],
  [formatAmount('50000'), '50,000'],
  [formatAmount(0), '0'],
  [formatAmount(-1234567.891, 2), '-1,234,567.89'],
  [formatAmount(999), '999'],
  [formatAmount('about 5'), ''],
  [formatAmountToFixed(3000000), '3,000,000.00'],
  [formatDollars(1234.5), 'HK$ 1,234.5'],
  [formatDollars(1234.5, 0), 'HK$ 1,235'],
  [formatDollars(0), 'HK$ 0'],
  [formatDollars(null), 'N/A'],
  [formatDollars(NaN, 2), 'N/A'],
])('formats an amount as "%s"', (written, expected) => expect(written).toBe(expected))

describe('dates and times', () => {
  test('formats a date without a change of the day, in every time zone', () => {
    expect(formatDate('2024-03-01')).toBe('2024/03/01')
    // The day is cut from the text and never converted, so it stays 1 March even where the local
    // date is already 2 March, as in Hong Kong.
    expect(formatDate('2024-03-01T23:59:59.000Z')).toBe('2024/03/01')
    expect(formatDate('20240301')).toBe('2024/03/01')
    expect(formatDateWithHyphen('2024/3/1')).toBe('2024-03-01')
  })

  test('formats times in the time zone of the phone', () => {
    // Built from local parts, with January as month 0. The detour through UTC and back cancels
    // out, so the expected texts hold in any time zone.
    const midnight = new Date(2024, 0, 5, 0, 30, 9)
    expect(formatDateWithDetail(midnight.toISOString())).toBe('2024-01-05 00:30')
    expect(formatDateWithLanguageDetail(midnight, 'en')).toBe('05 Jan, 2024 - 12:30:09 AM')
    expect(formatDateWithLanguageDetail(midnight, 'tc')).toBe('2024年01月05日 -  上午 12時30分09 秒')
    expect(formatDateWithLanguageDetail(new Date(2024, 0, 5, 12), 'tc')).toBe('2024年01月05日 -  下午 12時00分00 秒')
  })

  test('formats times in the time zone of Hong Kong', () => {
    // Eight hours more than 16:30 UTC crosses midnight, and here also the year.
    expect(formatHongKongTime('2024-12-31T16:30:05.000Z')).toBe('2025-01-01 00:30:05')
  })

  test('returns an empty text for a missing or invalid time', () => {
    for (const format of [formatDate, formatDateWithHyphen, formatDateWithDetail, formatHongKongTime]) {
      expect([format(''), format(undefined), format('soon')]).toEqual(['', '', ''])
    }
  })

  const SECOND = 1000
  const MINUTE = 60 * SECOND
  const HOUR = 60 * MINUTE
  const DAY = 24 * HOUR
  // A unit counts only once the age exceeds it: exactly 60 seconds is still "Just Now", and
  // exactly one hour is "60 mins ago". The quotient is cut, not rounded: 800 days are about 2.19
  // years, so 2. A negative age is a time in the future.
  test.each([
    [-HOUR, 'Just Now', '剛剛'],
    [MINUTE, 'Just Now', '剛剛'],
    [MINUTE + SECOND, '1 min ago', '1分鐘前'],
    [59 * MINUTE, '59 mins ago', '59分鐘前'],
    [HOUR, '60 mins ago', '60分鐘前'],
    [61 * MINUTE, '1 hour ago', '1小時前'],
    [25 * HOUR, '1 day ago', '1日前'],
    [8 * DAY, '1 week ago', '1星期前'],
    [31 * DAY, '1 month ago', '1個月前'],
    [800 * DAY, '2 years ago', '2年前'],
  ])('describes an age of %d ms as "%s" or "%s"', (age, ...texts) => {
    // The clock must stand still before `time` is derived from it. Otherwise a passing millisecond
    // would turn the age of exactly one minute into "1 min ago".
    jest.useFakeTimers({ now: Date.UTC(2024, 5, 1) })
    const time = new Date(Date.now() - age).toISOString()
    const read = (language: LanguageCode) => {
      i18n.changeLanguage(language)
      return timeDifference(time)
    }
    expect([read('en'), read('tc')]).toEqual(texts)
    jest.useRealTimers()
  })

  test('returns no age for a missing or invalid time', () => {
    expect([timeDifference(undefined), timeDifference('soon')]).toEqual([undefined, undefined])
  })
})

// "85212345" keeps its 852, because only five characters follow it and the bare code is removed
// only before eight. An empty country code drops the prefix, while a missing one means +852.
test.each([
  [formatPhone('20000001'), '+852 2000 0001'],
  [formatPhone('20000001', '852'), '+852 2000 0001'],
  [formatPhone('20000001', ''), '2000 0001'],
  [formatPhone('20000001', '+852', true), '+852 2000 XXXX'],
  [formatPhone(maskedPhone('20000001')), '+852 2000 XXXX'],
  [formatPhone(''), ''],
  ...['+85220000001', '852-20000001', '852 2000 0001', '85220000001', '2000 0001'].map(number => [
    formatPhone(toLocalNumber(number, '852')),
    '+852 2000 0001',
  ]),
  [formatPhone(toLocalNumber('+852 2000 ****', '852')), '+852 2000 ****'],
  [formatPhone(toLocalNumber('85212345', '852')), '+852 8521 2345'],
  [formatPhone(toLocalNumber('86-13800000001', '86'), '86'), '+86 1380 0000 001'],
  [formatCompanyPhone('20000001'), '+852 2000 0001'],
  [formattedResidentialPhone({ residentialPhoneNo: '20000001' }), '+852 2000 0001'],
  [formattedResidentialPhone({ residentialPhoneNo: '2000000' }), ''],
  [formattedResidentialPhone({ residentialPhoneNo: '20000001' }, { residentialPhoneNo: 'wrong' }), ''],
])('formats a phone number as "%s"', (written, expected) => expect(written).toBe(expected))

// `formatHKID` first strips punctuation, so its own result passes through unchanged. The answers
// are joined because `toBe` compares arrays by identity.
test.each([
  [formatHKID('A1234563'), 'A123456-3'],
  [formatHKID('A123456-3'), 'A123456-3'],
  [formatHKID('AB987654(A)'), 'AB987654-A'],
  [accountNumberDisplayFormat('10980000001'), '1098 000 0001'],
  [accountNumberDisplayFormat('1098000000'), '1098000000'],
  [bankNameDisplayFormat({ bankCode: '000', bankName: 'Harbour Bank' }), '000 - Harbour Bank'],
  [bankNameDisplayFormat({ bankCode: 'other', bankName: 'Harbour Bank' }), 'Harbour Bank'],
  [bankNameDisplayFormat({ bankCode: '000' }), ''],
  [[true, 'yes', 'Y', 'N', 'no', false, undefined].map(booleanConvert).join(), 'yes,yes,yes,no,no,no,no'],
])('formats a number or name as "%s"', (written, expected) => expect(written).toBe(expected))

describe('placeholders', () => {
  test('are replaced by their values, and null by an empty text', () => {
    // Values that look like a placeholder or a replacement pattern must appear literally, without
    // a second round of replacement.
    const loan = { borrowerName: 'CHAN {{dob}}', thirdReferralName: null, cost: '$&', numberOfInstalment: 12 }
    expect(replaceVariable('{{borrowerName}}, {{borrowerName}}', loan)).toBe('CHAN {{dob}}, CHAN {{dob}}')
    expect(replaceVariable('[{{thirdReferralName}}] {{cost}} {{numberOfInstalment}}', loan)).toBe('[] $& 12')
    // Every object inherits `constructor`, but only own fields count as values.
    expect(replaceVariable('{{unknown}} {{constructor}}', loan)).toBe('{{unknown}} {{constructor}}')
    expect(replaceVariable(undefined, loan)).toBeUndefined()
  })

  test('are replaced by lines to write on, and line breaks by spaces', () => {
    // "\r\n" becomes one space, not two.
    expect(htmlReplace('I, {{name}},\r\nagree on {{date}}.')).toBe('I, ____, agree on ____.')
    expect(htmlReplace('one\ntwo')).toBe('one\ntwo')
  })
})

test('compact removes empty fields, and leaves the original unchanged', () => {
  const record = { a: null, b: undefined, c: 0, d: { e: null }, list: [null, { f: null }] }
  // Compares entries, because `toEqual` on the objects would overlook a leftover undefined field.
  expect(Object.entries(compact(record))).toEqual([
    ['c', 0],
    ['d', {}],
    ['list', [null, { f: null }]],
  ])
  expect(record.d).toHaveProperty('e')
})
