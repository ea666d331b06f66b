/** What a shape returns for an invalid value. */
const misfit = Symbol('misfit')

/**
 * Validates a value from outside, such as a response, and may convert it. Types can be derived from shapes:
 * `type Bank = Infer<typeof bank>`.
 */
export type Shape<Value> = (given: unknown) => Value | typeof misfit

/** Makes those fields optional that may be undefined. */
type Optional<Value> = Value extends unknown[] | string
  ? Value
  : Value extends object
    ? { [Name in keyof Value as undefined extends Value[Name] ? never : Name]: Value[Name] } & {
        [Name in keyof Value as undefined extends Value[Name] ? Name : never]?: Value[Name]
      } extends infer Both
      ? { [Name in keyof Both]: Both[Name] }
      : never
    : Value
export type Infer<Kind> = Kind extends Shape<infer Value> ? Optional<Value> : never

type Table<Item> = Record<string, Item>

const isTable = (given: unknown): given is Table<unknown> =>
  typeof given === 'object' && given !== null && !Array.isArray(given)

/** Makes a shape from a type guard. */
export const fromGuard =
  <Value>(isRight: (given: unknown) => given is Value): Shape<Value> =>
  given =>
    isRight(given) ? given : misfit

/** Adds a condition to a shape. */
export const refine =
  <Value>(shape: Shape<Value>, isRight: (known: Value) => boolean): Shape<Value> =>
  given => {
    const known = shape(given)
    return known !== misfit && isRight(known) ? known : misfit
  }

export const number = fromGuard((given): given is number => Number.isFinite(given))
/** Accepts strings and numbers, because the lender mixes them. Returns a string. */
export const text: Shape<string> = given =>
  typeof given === 'string' ? given : fits(number, given) ? String(given) : misfit
/** Accepts numbers and texts that hold one. Returns a number. */
export const numeric: Shape<number> = given => number(typeof given === 'string' && given.trim() ? Number(given) : given)
/** Accepts a text that isn't blank. */
export const nonBlankText = refine(text, known => known.trim() !== '')
/** Accepts a number above 0. */
export const amount = refine(numeric, known => known > 0)
/**
 * A number, or a text with one, that is later sent back to the lender. It stays as it came, because some servers
 * compare it as text.
 */
export type RawNumber = number | string
export const rawNumber = (isRight: Shape<unknown>) =>
  fromGuard((given): given is RawNumber => fits(text, given) && fits(isRight, given))
export const flag = fromGuard((given): given is boolean => typeof given === 'boolean')
/** Accepts only these texts. */
export const oneOf = <Value extends string>(...values: readonly Value[]) =>
  refine(text as Shape<Value>, known => values.includes(known))
/** Accepts any value. Check it where it is used. */
export const anything: Shape<unknown> = given => given

/** Accepts a missing value. An invalid one counts as missing. */
export const optional =
  <Value>(shape: Shape<Value>): Shape<Value | undefined> =>
  given =>
    parseOrUndefined(shape, given)

/** Accepts a missing value, but no invalid one. */
export const strictOptional =
  <Value>(shape: Shape<Value>): Shape<Value | undefined> =>
  given =>
    given == null ? undefined : shape(given)

/** Returns what the first shape returns or, if the value doesn't fit that, the second. */
export const either =
  <One, Other>(one: Shape<One>, other: Shape<Other>): Shape<One | Other> =>
  given => {
    const value = one(given)
    return value === misfit ? other(given) : value
  }

/** Accepts a list. One invalid item makes the whole list invalid. */
export const listOf =
  <Item>(shape: Shape<Item>): Shape<Item[]> =>
  given => {
    const items = Array.isArray(given) ? given.map(shape) : [misfit]
    return items.includes(misfit) ? misfit : (items as Item[])
  }

/** Accepts a list, and leaves out its invalid items. */
export const validItemsOf =
  <Row>(shape: Shape<Row>): Shape<Row[]> =>
  given =>
    Array.isArray(given) ? given.map(shape).filter((row): row is Row => row !== misfit) : misfit

/** Accepts a record with any keys. One invalid item makes the whole record invalid. */
export const dictionaryOf =
  <Item>(shape: Shape<Item>): Shape<Table<Item>> =>
  given => {
    if (!isTable(given)) return misfit
    const entries = Object.entries(given).map(([name, item]) => [name, shape(item)] as const)
    return entries.some(([, item]) => item === misfit) ? misfit : (Object.fromEntries(entries) as Table<Item>)
  }

/** Accepts a record with any keys, and leaves out its invalid items. */
export const validEntriesOf =
  <Item>(shape: Shape<Item>): Shape<Table<Item>> =>
  given => {
    if (!isTable(given)) return misfit
    const entries = Object.entries(given).map(([name, item]) => [name, shape(item)] as const)
    return Object.fromEntries(entries.filter(([, item]) => item !== misfit)) as Table<Item>
  }

/** Rejects an empty list or record. */
export const nonEmpty =
  <Content extends object>(shape: Shape<Content>): Shape<Content> =>
  given => {
    const content = parseOrUndefined(shape, given)
    return content && Object.keys(content).length ? content : misfit
  }

/**
 * Checks these fields of a record. All others stay as they are, unchecked, even if the type names them:
 * `record<Bank>({ bankName: text })` checks only `bankName`.
 */
export const record =
  <Value extends object>(fields: { [Name in keyof Value]?: Shape<Value[Name]> }): Shape<Value> =>
  given => {
    if (!isTable(given)) return misfit
    const known = Object.entries<Shape<unknown>>(fields as Table<never>).map(([name, shape]) => [
      name,
      shape(given[name]),
    ])
    return known.some(([, value]) => value === misfit) ? misfit : ({ ...given, ...Object.fromEntries(known) } as Value)
  }

/** Returns the value as the shape converts it, or undefined if it is invalid. */
export function parseOrUndefined<Value>(shape: Shape<Value>, given: unknown): Value | undefined {
  const value = shape(given)
  return value === misfit ? undefined : value
}

export const fits = (shape: Shape<unknown>, given: unknown) => shape(given) !== misfit
