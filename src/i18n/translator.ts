import { useSyncExternalStore } from 'react'
import { en } from './tables/en'
import { tc } from './tables/tc'

export const EN_LANG = 'en'
export const TC_LANG = 'tc'
export type LanguageCode = typeof EN_LANG | typeof TC_LANG

export const resources = { en, tc }

type Tables = typeof en
export type Namespace = keyof Tables
type Path<Table> = {
  [Key in keyof Table & (string | number)]: Table[Key] extends string
    ? `${Key}`
    : Table[Key] extends readonly unknown[]
      ? never
      : `${Key}.${Path<Table[Key]>}`
}[keyof Table & (string | number)]
type Paths = { [Name in Namespace]: Path<Tables[Name]> }

/** Names a text wherever it is read: 'common:SERVER_ERROR'. Data that will be shown carries such keys. */
export type TextKey = { [Name in Namespace]: `${Name}:${Paths[Name]}` }[Namespace]

/** For a key that only the running app knows: `textKey('common:ALERTCODE.' + code)`. */
export const textKey = (key: string) => key as TextKey

/** What stands in the place of `{{name}}`. */
export type TextValues = { [name: string]: string | number | null | undefined }
type TextOptions = TextValues & {
  /** Reads in this language without switching to it. */
  lng?: LanguageCode
  /** Where a key without a namespace is looked up. */
  ns?: Namespace
  /** Fills `{{count}}` and chooses between one and many. */
  count?: number
}

type Reward = Tables['mgm']['table']['data'][number]

/** A key without a namespace belongs to `Own`. No key gives no text, and a key without a text gives its path. */
export type Translate<Own extends Namespace = 'common'> = {
  (key?: TextKey | Paths[Own] | '', options?: TextOptions): string
  (key: 'mgm:table.data', options: { returnObjects: true }): Reward[]
}

let language: LanguageCode = TC_LANG
const listeners = new Set<() => void>()

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

const isTable = (found: unknown): found is Record<string, unknown> => typeof found === 'object' && found !== null

const lookUp = (lng: LanguageCode, ns: string, path: string) =>
  [ns, ...path.split('.')].reduce<unknown>(
    (found, name) => (isTable(found) && Object.hasOwn(found, name) ? found[name] : undefined),
    resources[lng],
  )

/** Puts the values in their places as they are. A place without a value stays. */
export const fill = (text: string, values: TextValues) =>
  text.replace(/\{\{(\w+)\}\}/g, (place, name) => (name in values ? String(values[name] ?? '') : place))

function read(own: Namespace, key = '', options: TextOptions = {}) {
  const { lng = language, ns = own, count = 1 } = options
  const colon = key.indexOf(':')
  const name = colon < 0 ? ns : key.slice(0, colon)
  const path = key.slice(colon + 1)

  const many = lng === EN_LANG && count !== 1 ? lookUp(lng, name, `${path}_plural`) : undefined
  const found = many ?? lookUp(lng, name, path)
  // Some texts have a blank after a line break, which would move the line.
  if (typeof found === 'string') return fill(found.replace(/\n +/g, '\n'), options)
  return 'returnObjects' in options && isTable(found) ? found : path
}

const translators = new Map<string, unknown>()

/** Each language has a function of its own, so that whoever remembers a text by its function reads it anew. */
function translatorOf<Own extends Namespace>(own: Own, lng: LanguageCode) {
  const id = `${lng}:${own}`
  if (!translators.has(id)) translators.set(id, (key?: string, options?: TextOptions) => read(own, key, options))
  return translators.get(id) as Translate<Own>
}

export const i18n = {
  t: translatorOf('common', TC_LANG),
  get language() {
    return language
  },
  /** The current language comes first. */
  get languages() {
    return [language]
  },
  changeLanguage(code: LanguageCode) {
    language = code
    listeners.forEach(listener => listener())
  },
}

/** The current language. The component is drawn again whenever it changes. */
export const useLanguage = () => useSyncExternalStore(subscribe, () => language)

/**
 * The translation function of a component. A key without a namespace belongs to the namespace given here, or to the
 * first of a list.
 */
export function useTexts<Own extends Namespace = 'common'>(names?: Own | readonly [Own, ...Namespace[]]) {
  const own = typeof names === 'string' ? names : (names?.[0] ?? ('common' as Own))
  return translatorOf(own, useLanguage())
}
