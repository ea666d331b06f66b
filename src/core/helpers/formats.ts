import dayjs, { type ConfigType } from 'dayjs'
import type { HkidValue } from '@/core/records/application'
import { i18n, type LanguageCode } from '@/i18n/translator'

type Text = string | null | undefined

/**
 * Formats a number with thousands separators and a fixed number of decimals. Returns '' if it isn't a number. Don't
 * pass '' for a missing amount: it would read 0.
 */
export function formatAmount(amount: number | string, decimals = 0) {
  const number = Number(amount)
  return Number.isNaN(number) ? '' : number.toFixed(decimals).replace(/\B(?=(\d{3})+(?!\d))/g, ',')
}

/** Created only once, because that is slow on Android. */
let exactFormat: Intl.NumberFormat | undefined

/**
 * Formats an amount with the decimals that it has. The locale is fixed, because the phone's own may use other
 * separators.
 */
export const formatExactAmount = (amount: number) => (exactFormat ??= new Intl.NumberFormat('en-US')).format(amount)

/**
 * Formats an amount with its currency: with fixed `decimals`, or with those that it has. A missing amount is "N/A",
 * never 0.
 */
export const formatDollars = (amount: number | null | undefined, decimals?: number) =>
  amount == null || Number.isNaN(amount)
    ? 'N/A'
    : `HK$ ${decimals === undefined ? formatExactAmount(amount) : formatAmount(amount, decimals)}`

export const formatAmountToFixed = (amount: number | string, decimals = 2) => formatAmount(amount, decimals)

/**
 * Matches the day at the beginning of a date, and ignores time and time zone. Without separators, month and day have
 * two digits.
 */
const DAY = /^(\d{4})(?:(\d\d)(\d\d)|\D(\d{1,2})\D(\d{1,2})(?!\d))/
const dayOf = (date: Text) => (date?.match(DAY)?.slice(1) ?? []).flatMap(part => (part ? part.padStart(2, '0') : []))

/** Formats the gateway's YYYY-MM-DD as YYYY/MM/DD, as forms have it. */
export const formatDate = (date: Text) => dayOf(date).join('/')
export const formatDateWithHyphen = (date: Text) => dayOf(date).join('-')

/**
 * Returns whether a day exists, given as YYYY/MM/DD. Tests noon, because some days had no midnight when summer time
 * began.
 */
export const isCalendarDay = (date: string) => dayjs(`${date} 12:00`).format('YYYY/MM/DD') === date

/** `dayjs(undefined)` would be the current time. */
const readTime = (time: ConfigType) => dayjs(time || null)

function formatTime(time: ConfigType, pattern: string) {
  const moment = readTime(time)
  return moment.isValid() ? moment.format(pattern) : ''
}

export const formatDateWithDetail = (time: ConfigType) => formatTime(time, 'YYYY-MM-DD HH:mm')

/** Formats a time with its seconds, in the given language. */
export function formatDateWithLanguageDetail(time: ConfigType, language: LanguageCode) {
  if (language !== 'tc') return formatTime(time, 'DD MMM, YYYY - hh:mm:ss A')
  return formatTime(time, 'YYYY年MM月DD日 -  A hh時mm分ss 秒').replace('AM', '上午').replace('PM', '下午')
}

const HONG_KONG_AHEAD = 8 * 60

/** Formats a time in Hong Kong's time zone, wherever the phone is. */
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

/** Returns how long ago a time was, in words. Undefined if the time is invalid. */
export function timeDifference(time: ConfigType) {
  const moment = readTime(time)
  if (!moment.isValid()) return undefined
  const age = dayjs().diff(moment, 'second', true)
  const reached = AGES.findLast(({ unit }) => age > unit)
  return reached ? i18n.t(reached.text, { count: Math.trunc(age / reached.unit) }) : i18n.t('age.now')
}

/** Lets a long address break before "@" and before each dot. */
export const toBreakableEmail = (address: Text) => address?.replace(/(?=[@.])/g, '\u200b') ?? ''

const inGroupsOfFour = (digits: string) => digits.replace(/\d{4}(?=.)/g, '$& ')

/** Returns a phone number without country code, spaces and hyphens. It may be partly masked. */
export function localNumber(number: string, countryCode: string) {
  const code = countryCode.replace(/\D/g, '') || '852'
  return number.replace(new RegExp(`^(\\+${code}|${code}[ -]|852(?=.{8}$))`), '').replace(/[ -]/g, '')
}

/** Formats a phone number with its country code, in groups of four digits. `masked` hides the last four. */
export function formatPhone(number: Text, countryCode = '+852', masked = false) {
  if (!number) return ''
  const code = countryCode && `${countryCode.startsWith('+') ? '' : '+'}${countryCode} `
  return code + inGroupsOfFour(masked ? `${number.slice(0, -4)}XXXX` : number)
}

export const formatCompanyPhone = (number: Text, prefix = '+852') =>
  number ? prefix + number.replace(/\d{4}(?=.)/g, ' $& ') : ''

/** Returns the first four digits, followed by "XXXX". */
export const maskedPhone = (number: Text) => (number ? `${number.slice(0, 4)}XXXX` : '')

/** Returns '' while the number is incomplete or invalid. */
export const formattedResidentialPhone = (
  { residentialPhoneNo }: { residentialPhoneNo?: string | null },
  errors: { residentialPhoneNo?: unknown } = {},
) => (residentialPhoneNo?.length === 8 && !errors.residentialPhoneNo ? formatPhone(residentialPhoneNo) : '')

/** Formats the number of an identity card for the gateway, with a hyphen before the check character. */
export const parseHKID = ({ idNum, checksum }: HkidValue) => `${idNum}-${checksum}`
/** Like `parseHKID`, but returns undefined while a part is missing. */
export const toCustomerId = ({ idNum, checksum }: Partial<HkidValue> = {}) =>
  idNum && checksum ? parseHKID({ idNum, checksum }) : undefined
/** Like `parseHKID`, for a number as text in any other notation. */
export function formatHKID(number: string) {
  const characters = number.replace(/[^a-z\d]/gi, '')
  return `${characters.slice(0, -1)}-${characters.slice(-1)}`
}

export const accountNumberDisplayFormat = <Account extends Text>(account: Account) =>
  account?.length === 11 ? `${account.slice(0, 4)} ${account.slice(4, 7)} ${account.slice(7)}` : account

/** Formats a bank as "code - name". */
export function bankNameDisplayFormat({ bankCode, bankName }: { bankCode?: string | null; bankName?: string | null }) {
  if (!bankName) return ''
  return bankCode && bankCode !== 'other' ? `${bankCode} - ${bankName}` : bankName
}

/** Converts the lender's ways to write yes (true, "yes", "Y") to "yes", and everything else to "no". */
export const booleanConvert = (answer: unknown) =>
  answer === true || answer === 'yes' || answer === 'Y' ? 'yes' : 'no'

export const covertToBackendLangCode = (language: LanguageCode = 'tc') => (language === 'tc' ? 'zh_tw' : 'en_US')

/** Returns whether people with this employment status have an industry, an occupation and a position. */
export const checkShouldShowEmploymentDetail = (status: Text) =>
  status === 'selfEmployed' || status === 'employedFT' || status === 'employedPT'

/** Fills placeholders such as "{{name}}". Those without a value stay. */
export const replaceVariable = <Content extends Text>(content: Content, values: object) =>
  content?.replace(/{{([^{}]+)}}/g, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String((values as Record<string, unknown>)[name] ?? '') : placeholder,
  )

/** Replaces each placeholder by a line to fill in by hand. */
export function htmlReplace<Content extends Text>(content: Content) {
  const line = content?.replace(/\r\n|\n|\r/g, ' ')
  const filled = line?.replace(/{{.*?}}/g, '____')
  return filled === line ? content : filled
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/** Copies a record without its null and undefined fields, and the records in it likewise. Lists stay as they are. */
export const compact = <Fields extends object>(record: Fields): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([, value]) => value !== null && value !== undefined)
      .map(([name, value]) => [name, isRecord(value) ? compact(value) : value]),
  ) as Partial<Fields>
