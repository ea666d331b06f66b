import dayjs, { type ConfigType } from 'dayjs'
import type { HkidValue } from '@/core/records/application'
import { i18n, type LanguageCode } from '@/i18n/translator'

type Text = string | null | undefined

/**
 * Formats a number with thousands separators: "1,234". Shows exactly `decimals` decimals. Returns '' if `amount` isn't
 * a number. Beware: an empty text becomes "0".
 */
export function formatAmount(amount: number | string, decimals = 0) {
  const number = Number(amount)
  return Number.isNaN(number) ? '' : number.toFixed(decimals).replace(/\B(?=(\d{3})+(?!\d))/g, ',')
}

/** Created only once, because that is slow on Android. */
let exactFormat: Intl.NumberFormat | undefined

/**
 * Formats a number with thousands separators and up to three decimals: "1,234.5". The phone's language doesn't matter.
 */
export const formatExactAmount = (amount: number) => (exactFormat ??= new Intl.NumberFormat('en-US')).format(amount)

/**
 * Formats an amount with its currency: "HK$ 1,234.5". Shows exactly `decimals` decimals, or up to three if `decimals`
 * is missing. Returns "N/A" for a missing amount.
 */
export const formatDollars = (amount: number | null | undefined, decimals?: number) =>
  amount == null || Number.isNaN(amount)
    ? 'N/A'
    : `HK$ ${decimals === undefined ? formatExactAmount(amount) : formatAmount(amount, decimals)}`

/** Formats a number with thousands separators and two decimals: "1,234.00". */
export const formatAmountToFixed = (amount: number | string, decimals = 2) => formatAmount(amount, decimals)

/**
 * Matches the day at the beginning of a date, and ignores time and time zone. Without separators, month and day have
 * two digits.
 */
const DAY = /^(\d{4})(?:(\d\d)(\d\d)|\D(\d{1,2})\D(\d{1,2})(?!\d))/
const dayOf = (date: Text) => (date?.match(DAY)?.slice(1) ?? []).flatMap(part => (part ? part.padStart(2, '0') : []))

/**
 * Formats a date, such as the gateway's YYYY-MM-DD, as YYYY/MM/DD for forms. Returns '' if it doesn't look like a date.
 */
export const formatDate = (date: Text) => dayOf(date).join('/')
/** Formats a date as YYYY-MM-DD. Returns '' if it doesn't look like a date. */
export const formatDateWithHyphen = (date: Text) => dayOf(date).join('-')

/** Returns whether a text is an existing day in the form YYYY/MM/DD. */
export const isCalendarDay = (date: string) =>
  // At noon, because some days had no midnight when summer time began.
  dayjs(`${date} 12:00`).format('YYYY/MM/DD') === date

/** Returns an invalid time if `time` is missing. `dayjs(undefined)` would be the current time. */
const readTime = (time: ConfigType) => dayjs(time || null)

function formatTime(time: ConfigType, pattern: string) {
  const moment = readTime(time)
  return moment.isValid() ? moment.format(pattern) : ''
}

/** Formats a time as YYYY-MM-DD HH:mm, in the phone's time zone. Returns '' if it is invalid. */
export const formatDateWithDetail = (time: ConfigType) => formatTime(time, 'YYYY-MM-DD HH:mm')

/**
 * Formats a time with its seconds, in the given language and the phone's time zone: "05 Jan, 2024 - 12:30:09 AM".
 * Returns '' if `time` is missing or invalid.
 */
export function formatDateWithLanguageDetail(time: ConfigType, language: LanguageCode) {
  if (language !== 'tc') return formatTime(time, 'DD MMM, YYYY - hh:mm:ss A')
  return formatTime(time, 'YYYY年MM月DD日 -  A hh時mm分ss 秒').replace('AM', '上午').replace('PM', '下午')
}

const HONG_KONG_AHEAD = 8 * 60

/**
 * Formats a time as YYYY-MM-DD HH:mm:ss in Hong Kong's time zone, wherever the phone is. Returns '' if `time` is
 * missing or invalid.
 */
export function formatHongKongTime(time: ConfigType) {
  const moment = readTime(time)
  return moment.isValid() ? moment.add(HONG_KONG_AHEAD, 'minute').toISOString().slice(0, 19).replace('T', ' ') : ''
}

/** In seconds. `timeDifference` uses the largest unit that has passed. */
const AGES = [
  { unit: 60, text: 'age.minutes' },
  { unit: 3600, text: 'age.hours' },
  { unit: 86_400, text: 'age.days' },
  { unit: 604_800, text: 'age.weeks' },
  { unit: 2_628_000, text: 'age.months' },
  { unit: 31_536_000, text: 'age.years' },
] as const

/** Returns how long ago a time was, in the app's language: "5 mins ago". Undefined if `time` is missing or invalid. */
export function timeDifference(time: ConfigType) {
  const moment = readTime(time)
  if (!moment.isValid()) return undefined
  const age = dayjs().diff(moment, 'second', true)
  const reached = AGES.findLast(({ unit }) => age > unit)
  return reached ? i18n.t(reached.text, { count: Math.trunc(age / reached.unit) }) : i18n.t('age.now')
}

/** Inserts invisible characters into an email address, so that a long one can break before "@" and each dot. */
export const toBreakableEmail = (address: Text) => address?.replace(/(?=[@.])/g, '\u200b') ?? ''

const inGroupsOfFour = (digits: string) => digits.replace(/\d{4}(?=.)/g, '$& ')

/**
 * Removes spaces, hyphens and the country code from a phone number. The country code is removed only in these forms:
 * - `countryCode` with "+" before it, or with a space or hyphen after it: "+86138…", "86 138…", "86-138…"
 * - "852" before exactly eight characters: "85220000001"
 *
 * Other digits stay, because they may belong to the number itself: "86138…".
 */
export function toLocalNumber(number: string, countryCode: string) {
  const code = countryCode.replace(/\D/g, '') || '852'
  // Some digits may be masked, so `.` stands for a digit.
  return number.replace(new RegExp(`^(\\+${code}|${code}[ -]|852(?=.{8}$))`), '').replace(/[ -]/g, '')
}

/**
 * Formats a phone number as "+852 2000 0001". `number` has no country code. `masked` replaces its last four digits by
 * "XXXX". Returns '' if there is no number.
 */
export function formatPhone(number: Text, countryCode = '+852', masked = false) {
  if (!number) return ''
  const code = countryCode && `${countryCode.startsWith('+') ? '' : '+'}${countryCode} `
  return code + inGroupsOfFour(masked ? `${number.slice(0, -4)}XXXX` : number)
}

/**
 * Formats the phone number of an office as "+852 2000 0001". `prefix` is the country code with its "+". Returns '' if
 * there is no number.
 */
export const formatCompanyPhone = (number: Text, prefix = '+852') =>
  number ? prefix + number.replace(/\d{4}(?=.)/g, ' $& ') : ''

/** Returns the first four digits, followed by "XXXX". */
export const maskedPhone = (number: Text) => (number ? `${number.slice(0, 4)}XXXX` : '')

/**
 * Formats a home phone number as "+852 2000 0001". Returns '' if the number isn't eight characters long, or if `errors`
 * has an error for it.
 */
export const formattedResidentialPhone = (
  { residentialPhoneNo }: { residentialPhoneNo?: string | null },
  errors: { residentialPhoneNo?: unknown } = {},
) => (residentialPhoneNo?.length === 8 && !errors.residentialPhoneNo ? formatPhone(residentialPhoneNo) : '')

/** Formats the number of an identity card for the gateway, with a hyphen before the check character: "A123456-3". */
export const parseHKID = ({ idNum, checksum }: HkidValue) => `${idNum}-${checksum}`
/** Formats the number of an identity card for the gateway: "A123456-3". Returns undefined if a part is missing. */
export const toCustomerId = ({ idNum, checksum }: Partial<HkidValue> = {}) =>
  idNum && checksum ? parseHKID({ idNum, checksum }) : undefined
/**
 * Formats the number of an identity card for the gateway: "A123456(3)" or "A1234563" becomes "A123456-3". An empty text
 * becomes "-".
 */
export function formatHKID(number: string) {
  const characters = number.replace(/[^a-z\d]/gi, '')
  return `${characters.slice(0, -1)}-${characters.slice(-1)}`
}

/** Formats an account number of 11 characters as "1098 000 0001". Returns others unchanged. */
export const accountNumberDisplayFormat = <Account extends Text>(account: Account) =>
  account?.length === 11 ? `${account.slice(0, 4)} ${account.slice(4, 7)} ${account.slice(7)}` : account

/**
 * Formats a bank as "code - name". Leaves out the code if it is missing or "other". Returns '' if the bank has no name.
 */
export function bankNameDisplayFormat({ bankCode, bankName }: { bankCode?: string | null; bankName?: string | null }) {
  if (!bankName) return ''
  return bankCode && bankCode !== 'other' ? `${bankCode} - ${bankName}` : bankName
}

/** Converts the values with which the lender says yes (true, "yes", "Y") to "yes", and all others to "no". */
export const booleanConvert = (answer: unknown) =>
  answer === true || answer === 'yes' || answer === 'Y' ? 'yes' : 'no'

/** Returns the gateway's code for a language. */
export const covertToBackendLangCode = (language: LanguageCode = 'tc') => (language === 'tc' ? 'zh_tw' : 'en_US')

/**
 * Returns whether the form asks applicants with this employment status for industry, occupation and position. It asks
 * the employed and the self-employed.
 */
export const checkShouldShowEmploymentDetail = (status: Text) =>
  status === 'selfEmployed' || status === 'employedFT' || status === 'employedPT'

/**
 * Replaces each placeholder, such as "{{name}}", by the value of that name. Placeholders without an entry in `values`
 * stay.
 */
export const replaceVariable = <Content extends Text>(content: Content, values: object) =>
  content?.replace(/{{([^{}]+)}}/g, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String((values as Record<string, unknown>)[name] ?? '') : placeholder,
  )

/**
 * Replaces each placeholder, such as "{{name}}", by "____", and line breaks by spaces. A text without placeholders
 * keeps its line breaks.
 */
export function htmlReplace<Content extends Text>(content: Content) {
  const line = content?.replace(/\r\n|\n|\r/g, ' ')
  const filled = line?.replace(/{{.*?}}/g, '____')
  return filled === line ? content : filled
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/**
 * Returns a copy of a record without its null and undefined fields, and does the same with the records in it. Lists
 * stay as they are.
 */
export const compact = <Fields extends object>(record: Fields): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([, value]) => value !== null && value !== undefined)
      .map(([name, value]) => [name, isRecord(value) ? compact(value) : value]),
  ) as Partial<Fields>
