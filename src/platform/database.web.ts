import type { Database, Row } from './database'
import { openRecords } from './records'

export type { Database, Row } from './database'

// SQLite would come with every start, and weigh more than all that the app keeps in it.
const tables = openRecords('databases')
const opened = new Map<string, Database>()

export async function openDatabase(name: string): Promise<Database> {
  const database = opened.get(name) ?? open(name)
  opened.set(name, database)
  return database
}

function open(name: string): Database {
  const placeOf = (table: string) => `${name}/${table}`

  async function rowsOf(table: string) {
    const rows = await tables.get<Row[]>(placeOf(table))
    if (!rows) throw new Error(`no such table: ${table}`)
    return rows
  }

  let last = Promise.resolve()
  /** One change waits for the other, since each writes the whole table. */
  function change(table: string, next: (rows: Row[]) => Row[]) {
    const changing = last.then(async () => tables.put(placeOf(table), next(await rowsOf(table))))
    last = changing.catch(() => {})
    return changing
  }

  return {
    create: table => tables.add(placeOf(table), []),
    insert: (table, row) => change(table, rows => [...rows, row]),
    replace: (table, row) => change(table, () => [row]),
    async select<Found>(table: string, values: Row = {}) {
      const rows = await rowsOf(table)
      return rows.filter(row => Object.keys(values).every(column => row[column] === values[column])) as Found[]
    },
    empty: table => change(table, () => []),
    drop: table => tables.remove(placeOf(table)),
  }
}
