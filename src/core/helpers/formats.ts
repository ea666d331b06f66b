import dayjs, { type ConfigType } from 'dayjs'
import type { HkidValue } from '@/core/records/application'
import { i18n, type LanguageCode } from '@/i18n/translator'

type Text = string | null | undefined

/**
 * Groups of thousands, and exactly so many decimals. What is no number gives the empty text. Who has no amount has nothing
 * to write: it is no 0.
 */
export function formatAmount(amount: number | string, decimals = 0) {
  const number = Number(amount)
  return Number.isNaN(number) ? '' : number.toFixed(decimals).replace(/\B(?=(\d{3})+(?!\d))/g, ',')
}

/** Android takes long to make one, and none to use it. */
let exactFormat: Intl.NumberFormat | undefined

/** As exact as the lender tells it. Left to itself, a phone writes 20,000 as its owner's country does. */
export const formatExactAmount = (amount: number) => (exactFormat ??= new Intl.NumberFormat('en-US')).format(amount)

/** Rounded, or as exact as the lender tells it. An amount that nobody knows reads "N/A", never 0. */
export const inDollars = (amount: number | null | undefined, decimals?: number) =>
  amount == null || Number.isNaN(amount)
    ? 'N/A'
    : `HK$ ${decimals === undefined ? formatExactAmount(amount) : formatAmount(amount, decimals)}`

export const formatAmountToFixed = (amount: number | string, decimals = 2) => formatAmount(amount, decimals)

/** The day as it is written, whatever time or zone follows it. Without marks between them its parts are two digits long. */
const DAY = /^(\d{4})(?:(\d\d)(\d\d)|\D(\d{1,2})\D(\d{1,2})(?!\d))/
const dayOf = (date: Text) => (date?.match(DAY)?.slice(1) ?? []).flatMap(part => (part ? part.padStart(2, '0') : []))

/** From the gateway's YYYY-MM-DD to the YYYY/MM/DD of forms. */
export const formatDate = (date: Text) => dayOf(date).join('/')
export const formatDateWithHyphen = (date: Text) => dayOf(date).join('-')

/** Such a day, written so, is in the calendar. Not every day has a midnight: summer time has begun there. */
export const isDay = (date: string) => dayjs(`${date} 12:00`).format('YYYY/MM/DD') === date

/** Nothing is no time, where `dayjs` would take it for now. */
const readTime = (time: ConfigType) => dayjs(time || null)

function formatTime(time: ConfigType, pattern: string) {
  const moment = readTime(time)
  return moment.isValid() ? moment.format(pattern) : ''
}

export const formatDateWithDetail = (time: ConfigType) => formatTime(time, 'YYYY-MM-DD HH:mm')

export function formatDateWithLanguageDetail(time: ConfigType, language: LanguageCode) {
  if (language !== 'tc') return formatTime(time, 'DD MMM, YYYY - hh:mm:ss A')
  return formatTime(time, 'YYYY年MM月DD日 -  A hh時mm分ss 秒').replace('AM', '上午').replace('PM', '下午')
}

const HONG_KONG_AHEAD = 8 * 60

/** By the clocks of Hong Kong, wherever the device is. */
export function formatHongKongTime(time: ConfigType) {
  const moment = readTime(time)
  return moment.isValid() ? moment.add(HONG_KONG_AHEAD, 'minute').toISOString().slice(0, 19).replace('T', ' ') : ''
}

/** In seconds. A unit serves for whatever is older than one of it. */
const AGES = [
  { unit: 60, text: 'age.minutes' },
  { unit: 3600, text: 'age.hours' },
  { unit: 86_400, text: 'age.days' },
  { unit: 604_800, text: 'age.weeks' },
  { unit: 2_628_000, text: 'age.months' },
  { unit: 31_536_000, text: 'age.years' },
] as const

/** How long ago it was. Nothing for what is no time. */
export function timeDifference(time: ConfigType) {
  const moment = readTime(time)
  if (!moment.isValid()) return undefined
  const age = dayjs().diff(moment, 'second', true)
  const reached = AGES.findLast(({ unit }) => age > unit)
  return reached ? i18n.t(reached.text, { count: Math.trunc(age / reached.unit) }) : i18n.t('age.now')
}

/** An address that is too long for its line goes on with one of its parts. */
export const formatEmail = (address: Text) => address?.replace(/(?=[@.])/g, '\u200b') ?? ''

const inGroupsOfFour = (digits: string) => digits.replace(/\d{4}(?=.)/g, '$& ')

/** A number as it is dialled within its country, however the lender writes it. A part of it may be hidden. */
export function localNumber(number: string, countryCode: string) {
  const code = countryCode.replace(/\D/g, '') || '852'
  return number.replace(new RegExp(`^(\\+${code}|${code}[ -]|852(?=.{8}$))`), '').replace(/[ -]/g, '')
}

export function formatPhone(number: Text, countryCode = '+852', masked = false) {
  if (!number) return ''
  const code = countryCode && `${countryCode.startsWith('+') ? '' : '+'}${countryCode} `
  return code + inGroupsOfFour(masked ? `${number.slice(0, -4)}XXXX` : number)
}

export const formatCompanyPhone = (number: Text, prefix = '+852') =>
  number ? prefix + number.replace(/\d{4}(?=.)/g, ' $& ') : ''

export const maskedPhone = (number: Text) => (number ? `${number.slice(0, 4)}XXXX` : '')

/** Empty while the number is incomplete or wrong. */
export const formattedResidentialPhone = (
  { residentialPhoneNo }: { residentialPhoneNo?: string | null },
  errors: { residentialPhoneNo?: unknown } = {},
) => (residentialPhoneNo?.length === 8 && !errors.residentialPhoneNo ? formatPhone(residentialPhoneNo) : '')

/** As the gateway wants an identity card: a hyphen before the check character. */
export const parseHKID = ({ idNum, checksum }: HkidValue) => `${idNum}-${checksum}`
/** Nothing while a part is missing. */
export const toCustomerId = ({ idNum, checksum }: Partial<HkidValue> = {}) =>
  idNum && checksum ? parseHKID({ idNum, checksum }) : undefined
/** The same for one that is written in any other way. */
export function formatHKID(number: string) {
  const characters = number.replace(/[^a-z\d]/gi, '')
  return `${characters.slice(0, -1)}-${characters.slice(-1)}`
}

export const accountNumberDisplayFormat = <Account extends Text>(account: Account) =>
  account?.length === 11 ? `${account.slice(0, 4)} ${account.slice(4, 7)} ${account.slice(7)}` : account

export function bankNameDisplayFormat({ bankCode, bankName }: { bankCode?: string | null; bankName?: string | null }) {
  if (!bankName) return ''
  return bankCode && bankCode !== 'other' ? `${bankCode} - ${bankName}` : bankName
}

export const booleanConvert = (answer: unknown) =>
  answer === true || answer === 'yes' || answer === 'Y' ? 'yes' : 'no'

export const covertToBackendLangCode = (language: LanguageCode = 'tc') => (language === 'tc' ? 'zh_tw' : 'en_US')

/** Whether somebody of this employment status has an industry, an occupation and a position. */
export const checkShouldShowEmploymentDetail = (status: Text) =>
  status === 'selfEmployed' || status === 'employedFT' || status === 'employedPT'

/** Fills the placeholders, "{{name}}", that the values know. */
export const replaceVariable = <Content extends Text>(content: Content, values: object) =>
  content?.replace(/{{([^{}]+)}}/g, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String((values as Record<string, unknown>)[name] ?? '') : placeholder,
  )

/** A line to fill in by hand for each placeholder. */
export function htmlReplace<Content extends Text>(content: Content) {
  const line = content?.replace(/\r\n|\n|\r/g, ' ')
  const filled = line?.replace(/{{.*?}}/g, '____')
  return filled === line ? content : filled
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/** A copy without the fields that hold nothing. Lists are taken as they are. */
export const compact = <Fields extends object>(record: Fields): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([, value]) => value !== null && value !== undefined)
      .map(([name, value]) => [name, isRecord(value) ? compact(value) : value]),
  ) as Partial<Fields>
