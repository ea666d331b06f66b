/** What a shape returns for an invalid value. */
const misfit = Symbol('misfit')

/**
 * Checks a value from outside, such as a response, and returns it, perhaps converted. Check a value with
 * `parseOrUndefined` or `fits`. Types can be derived from shapes: `type Bank = Infer<typeof bank>`.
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

/** Creates a shape from a type guard. */
export const fromGuard =
  <Value>(isRight: (given: unknown) => given is Value): Shape<Value> =>
  given =>
    isRight(given) ? given : misfit

/**
 * Creates a shape that accepts what `shape` accepts, if `isRight` returns true for the converted value. For anything
 * else, the shape returns `misfit`.
 */
export const refine =
  <Value>(shape: Shape<Value>, isRight: (known: Value) => boolean): Shape<Value> =>
  given => {
    const known = shape(given)
    return known !== misfit && isRight(known) ? known : misfit
  }

export const number = fromGuard((given): given is number => Number.isFinite(given))
/** Converts a string or a finite number to a string. Returns `misfit` for anything else. The lender mixes both. */
export const text: Shape<string> = given =>
  typeof given === 'string' ? given : fits(number, given) ? String(given) : misfit
/** Converts a finite number, or a string such as "5.5", to a number. Returns `misfit` for all else, even "1,000". */
export const numeric: Shape<number> = given => number(typeof given === 'string' && given.trim() ? Number(given) : given)
/** Accepts a text that isn't blank. */
export const nonBlankText = refine(text, known => known.trim() !== '')
/** Accepts a number above 0. */
export const amount = refine(numeric, known => known > 0)
/**
 * A number, or a string that contains one. It isn't converted, because it is later sent back to the lender, and some
 * servers compare it as text.
 */
export type RawNumber = number | string
/**
 * Creates a shape that accepts a number or a string if it fits `shape`, such as `amount`. The value isn't converted:
 * "5" stays "5". For anything else, the new shape returns `misfit`.
 */
export const rawNumber = (shape: Shape<unknown>) =>
  fromGuard((given): given is RawNumber => fits(text, given) && fits(shape, given))
export const flag = fromGuard((given): given is boolean => typeof given === 'boolean')
/**
 * Creates a shape that accepts these strings, and numbers that read the same: 1 becomes "1". For anything else, the
 * shape returns `misfit`.
 */
export const oneOf = <Value extends string>(...values: readonly Value[]) =>
  refine(text as Shape<Value>, known => values.includes(known))
/** Accepts any value, even undefined. Check the value where it is used. */
export const anything: Shape<unknown> = given => given

/** Returns undefined for a missing or invalid value, and never rejects one. */
export const optional =
  <Value>(shape: Shape<Value>): Shape<Value | undefined> =>
  given =>
    parseOrUndefined(shape, given)

/** Accepts a missing value, and returns undefined for it. Rejects an invalid one. */
export const strictOptional =
  <Value>(shape: Shape<Value>): Shape<Value | undefined> =>
  given =>
    given == null ? undefined : shape(given)

/**
 * Creates a shape that accepts what fits one of two shapes. If a value fits both, `one` converts it. If a value fits
 * neither, the shape returns `misfit`.
 */
export const either =
  <One, Other>(one: Shape<One>, other: Shape<Other>): Shape<One | Other> =>
  given => {
    const value = one(given)
    return value === misfit ? other(given) : value
  }

/** Creates a shape that accepts a list if all its items fit `shape`, and returns `misfit` otherwise. */
export const listOf =
  <Item>(shape: Shape<Item>): Shape<Item[]> =>
  given => {
    const items = Array.isArray(given) ? given.map(shape) : [misfit]
    return items.includes(misfit) ? misfit : (items as Item[])
  }

/**
 * Creates a shape that accepts any list, and leaves out the items that don't fit `shape`. For anything but a list, the
 * shape returns `misfit`.
 */
export const validItemsOf =
  <Row>(shape: Shape<Row>): Shape<Row[]> =>
  given =>
    Array.isArray(given) ? given.map(shape).filter((row): row is Row => row !== misfit) : misfit

/**
 * Creates a shape that accepts a record with any keys if all its values fit `shape`, and returns `misfit` otherwise.
 */
export const dictionaryOf =
  <Item>(shape: Shape<Item>): Shape<Table<Item>> =>
  given => {
    if (!isTable(given)) return misfit
    const entries = Object.entries(given).map(([name, item]) => [name, shape(item)] as const)
    return entries.some(([, item]) => item === misfit) ? misfit : (Object.fromEntries(entries) as Table<Item>)
  }

/**
 * Creates a shape that accepts a record with any keys, and leaves out the values that don't fit `shape`. For anything
 * but a record, the shape returns `misfit`.
 */
export const validEntriesOf =
  <Item>(shape: Shape<Item>): Shape<Table<Item>> =>
  given => {
    if (!isTable(given)) return misfit
    const entries = Object.entries(given).map(([name, item]) => [name, shape(item)] as const)
    return Object.fromEntries(entries.filter(([, item]) => item !== misfit)) as Table<Item>
  }

/**
 * Creates a shape that accepts what `shape` accepts, unless the result is an empty list or record. For anything else,
 * the shape returns `misfit`.
 */
export const nonEmpty =
  <Content extends object>(shape: Shape<Content>): Shape<Content> =>
  given => {
    const content = parseOrUndefined(shape, given)
    return content && Object.keys(content).length ? content : misfit
  }

/**
 * Creates a shape that accepts a record if the listed `fields` fit their shapes, and returns `misfit` otherwise. All
 * other fields are returned unchecked, even if the type contains them: `record<Bank>({ bankName: text })` checks only
 * `bankName`.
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

/** Checks a value with a shape. Returns the value as the shape converts it, or undefined if it doesn't fit. */
export function parseOrUndefined<Value>(shape: Shape<Value>, given: unknown): Value | undefined {
  const value = shape(given)
  return value === misfit ? undefined : value
}

/** Returns whether a value fits a shape. */
export const fits = (shape: Shape<unknown>, given: unknown) => shape(given) !== misfit
