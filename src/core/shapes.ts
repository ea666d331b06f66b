/** Tells whether something from outside is what the app was made for. */
export type Shape<Value> = (value: unknown) => value is Value

type Table<Item> = Record<string, Item>

const isTable = (value: unknown): value is Table<unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const text: Shape<string> = value => typeof value === 'string'
/** One that says something. */
export const words = (value: unknown): value is string => text(value) && value.trim() !== ''
export const number: Shape<number> = value => typeof value === 'number'

/** It may be missing, but not be anything else. */
export const optional =
  <Value>(shape: Shape<Value>) =>
  (value: unknown): value is Value | undefined =>
    value === undefined || shape(value)

export const listOf =
  <Item>(shape: Shape<Item>) =>
  (value: unknown): value is Item[] =>
    Array.isArray(value) && value.every(shape)

/** Things by names that nobody knows beforehand. */
export const tableOf =
  <Item>(shape: Shape<Item>) =>
  (value: unknown): value is Table<Item> =>
    isTable(value) && Object.values(value).every(shape)

/** Names the fields that the app can't do without. The others may be as they like: `record<Bank>({ bankName: text })`. */
export const record =
  <Value extends object>(fields: { [Name in keyof Value]?: Shape<Value[Name]> }) =>
  (value: unknown): value is Value =>
    isTable(value) && Object.entries<Shape<unknown>>(fields as Table<never>).every(([name, fits]) => fits(value[name]))

/** The rows that fit, if there are any: a broken one doesn't take the others with it. */
export function fittingRows<Row>(list: unknown, shape: Shape<Row>): Row[] | undefined {
  const rows = Array.isArray(list) ? list.filter(shape) : []
  return rows.length ? rows : undefined
}

/** The same for a table. */
export function fittingEntries<Item>(table: unknown, shape: Shape<Item>): Table<Item> | undefined {
  const entries = Object.entries(isTable(table) ? table : {}).filter((entry): entry is [string, Item] =>
    shape(entry[1]),
  )
  return entries.length ? Object.fromEntries(entries) : undefined
}
