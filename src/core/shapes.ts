/** Stands for what the app can't use. */
const misfit = Symbol('misfit')

/** Reads something that comes from outside. It is the source of its type: `type Bank = Held<typeof bank>`. */
export type Shape<Value> = (given: unknown) => Value | typeof misfit

/** What may be missing need not be named. */
type Optional<Value> = Value extends unknown[] | string
  ? Value
  : Value extends object
    ? { [Name in keyof Value as undefined extends Value[Name] ? never : Name]: Value[Name] } & {
        [Name in keyof Value as undefined extends Value[Name] ? Name : never]?: Value[Name]
      } extends infer Both
      ? { [Name in keyof Both]: Both[Name] }
      : never
    : Value
export type Held<Kind> = Kind extends Shape<infer Value> ? Optional<Value> : never

type Table<Item> = Record<string, Item>

const isTable = (given: unknown): given is Table<unknown> =>
  typeof given === 'object' && given !== null && !Array.isArray(given)

/** What a test of our own lets through. */
export const when =
  <Value>(isRight: (given: unknown) => given is Value): Shape<Value> =>
  given =>
    isRight(given) ? given : misfit

/** What is right once another shape has read it. */
export const also =
  <Value>(shape: Shape<Value>, isRight: (known: Value) => boolean): Shape<Value> =>
  given => {
    const known = shape(given)
    return known !== misfit && isRight(known) ? known : misfit
  }

export const number = when((given): given is number => Number.isFinite(given))
/** The lender may write a text as a number, and a number as a text. */
export const text: Shape<string> = given =>
  typeof given === 'string' ? given : fits(number, given) ? String(given) : misfit
export const figure: Shape<number> = given => number(typeof given === 'string' && given.trim() ? Number(given) : given)
/** One that says something. */
export const words = also(text, known => known.trim() !== '')
/** More than nothing. */
export const amount = also(figure, known => known > 0)
/** A figure that goes back to the lender. Some servers compare texts, so it stays as it was written. */
export type Written = number | string
export const written = (isRight: Shape<unknown>) =>
  when((given): given is Written => fits(text, given) && fits(isRight, given))
export const flag = when((given): given is boolean => typeof given === 'boolean')
export const oneOf = <Value extends string>(...values: readonly Value[]) =>
  also(text as Shape<Value>, known => values.includes(known))
/** Whoever uses it looks at it once more. */
export const anything: Shape<unknown> = given => given

/** The app can do without it: what is of no use is as good as missing. */
export const optional =
  <Value>(shape: Shape<Value>): Shape<Value | undefined> =>
  given =>
    read(shape, given)

/** It may be missing, but what is there must be right. */
export const ifGiven =
  <Value>(shape: Shape<Value>): Shape<Value | undefined> =>
  given =>
    given == null ? undefined : shape(given)

/** The first that fits. */
export const either =
  <One, Other>(one: Shape<One>, other: Shape<Other>): Shape<One | Other> =>
  given => {
    const value = one(given)
    return value === misfit ? other(given) : value
  }

/** A broken item spoils the list. */
export const listOf =
  <Item>(shape: Shape<Item>): Shape<Item[]> =>
  given => {
    const items = Array.isArray(given) ? given.map(shape) : [misfit]
    return items.includes(misfit) ? misfit : (items as Item[])
  }

/** A broken row is left out. */
export const rowsOf =
  <Row>(shape: Shape<Row>): Shape<Row[]> =>
  given =>
    Array.isArray(given) ? given.map(shape).filter((row): row is Row => row !== misfit) : misfit

/** Things by names that nobody knows beforehand. */
export const tableOf =
  <Item>(shape: Shape<Item>): Shape<Table<Item>> =>
  given => {
    if (!isTable(given)) return misfit
    const entries = Object.entries(given).map(([name, item]) => [name, shape(item)] as const)
    return entries.some(([, item]) => item === misfit) ? misfit : (Object.fromEntries(entries) as Table<Item>)
  }

/** The same, but a broken item is left out. */
export const entriesOf =
  <Item>(shape: Shape<Item>): Shape<Table<Item>> =>
  given => {
    if (!isTable(given)) return misfit
    const entries = Object.entries(given).map(([name, item]) => [name, shape(item)] as const)
    return Object.fromEntries(entries.filter(([, item]) => item !== misfit)) as Table<Item>
  }

/** A list or a table that is of no use without anything in it. */
export const filled =
  <Content extends object>(shape: Shape<Content>): Shape<Content> =>
  given => {
    const content = read(shape, given)
    return content && Object.keys(content).length ? content : misfit
  }

/**
 * Names the fields that the app uses. Others stay as they came: `record<Bank>({ bankName: text })` takes the word of a type
 * that stands elsewhere for them.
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

/** Nothing when it is of no use. */
export function read<Value>(shape: Shape<Value>, given: unknown): Value | undefined {
  const value = shape(given)
  return value === misfit ? undefined : value
}

export const fits = (shape: Shape<unknown>, given: unknown) => shape(given) !== misfit
