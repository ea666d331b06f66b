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

/** The key of a text with its namespace, such as 'common:SERVER_ERROR'. Data contains these keys in place of texts. */
export type TextKey = { [Name in Namespace]: `${Name}:${Paths[Name]}` }[Namespace]

/**
 * Returns a string as a `TextKey`, without checking that the text exists. Use it for keys that the app puts together,
 * such as `textKey('common:ALERTCODE.' + code)`.
 */
export const textKey = (key: string) => key as TextKey

/** The values that replace `{{name}}` in a text. */
export type TextValues = { [name: string]: string | number | null | undefined }
type TextOptions = TextValues & {
  /** Returns the text in this language. The app's language stays the same. */
  lng?: LanguageCode
  /** The namespace of a key that doesn't name one. */
  ns?: Namespace
  /** Replaces `{{count}}`, and chooses between singular and plural. */
  count?: number
}

type Reward = Tables['mgm']['table']['data'][number]

/**
 * Returns the text for a key. A key without a namespace belongs to `Own`. Returns an empty text if there is no key, and
 * the key's path if the key has no text.
 */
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

/**
 * Replaces each placeholder `{{name}}` in a text by `values.name`. Null and undefined become an empty text.
 * Placeholders without an entry in `values` stay.
 */
export const fillPlaceholders = (text: string, values: TextValues) =>
  text.replace(/\{\{(\w+)\}\}/g, (place, name) => (name in values ? String(values[name] ?? '') : place))

function read(own: Namespace, key = '', options: TextOptions = {}) {
  const { lng = language, ns = own, count = 1 } = options
  const colon = key.indexOf(':')
  const name = colon < 0 ? ns : key.slice(0, colon)
  const path = key.slice(colon + 1)

  const many = lng === EN_LANG && count !== 1 ? lookUp(lng, name, `${path}_plural`) : undefined
  const found = many ?? lookUp(lng, name, path)
  // Some texts have spaces after a line break, which would indent the line.
  if (typeof found === 'string') return fillPlaceholders(found.replace(/\n +/g, '\n'), options)
  return 'returnObjects' in options && isTable(found) ? found : path
}

const translators = new Map<string, unknown>()

/**
 * Returns the translation function for a namespace. It always translates to the current language. But it is another
 * function for each `lng`, so that hooks which depend on it run again when the language changes.
 */
function translatorOf<Own extends Namespace>(own: Own, lng: LanguageCode) {
  const id = `${lng}:${own}`
  if (!translators.has(id)) translators.set(id, (key?: string, options?: TextOptions) => read(own, key, options))
  return translators.get(id) as Translate<Own>
}

/** Translates texts outside components, and changes the language. Components use `useTexts`. */
export const i18n = {
  t: translatorOf('common', TC_LANG),
  get language() {
    return language
  },
  /** The current language is the only one in this list. */
  get languages() {
    return [language]
  },
  changeLanguage(code: LanguageCode) {
    language = code
    listeners.forEach(listener => listener())
  },
}

/** Returns the app's language. The component renders again when the language changes. */
export const useLanguage = () => useSyncExternalStore(subscribe, () => language)

/**
 * Returns the function `t`, which returns the text for a key, such as `t('confirm')` or `t('swa:whats_new')`. Renders
 * the component again when the language changes. A key without a namespace belongs to `names`, by default 'common'. If
 * `names` is a list, its first item counts.
 */
export function useTexts<Own extends Namespace = 'common'>(names?: Own | readonly [Own, ...Namespace[]]) {
  const own = typeof names === 'string' ? names : (names?.[0] ?? ('common' as Own))
  return translatorOf(own, useLanguage())
}
