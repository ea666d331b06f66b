import type { SQLiteDatabase } from 'expo-sqlite'
import { fetchCode } from './sharedCode'
import { tablesIn } from './sqlTables'

export type Row = Record<string, string>

/** Tables of texts. Every operation fails with the database's own error. */
export type Database = {
  /** Leaves a table as it is that is there already. */
  create(table: string, columns: string[]): Promise<void>
  insert(table: string, row: Row): Promise<void>
  /** In the order in which they came: all rows, or those that hold these values. */
  select<Found extends Row>(table: string, where?: Row): Promise<Found[]>
  /** Leaves only the row that came last. */
  keepLast(table: string): Promise<void>
  empty(table: string): Promise<void>
  drop(table: string): Promise<void>
}

const opened = new Map<string, Promise<Database>>()

/** One connection for a name. */
export function openDatabase(name: string): Promise<Database> {
  const known = opened.get(name)
  if (known) return known
  const opening = open(name).then(database => tablesIn((sql, values) => database.getAllAsync(sql, values)))
  opened.set(name, opening)
  opening.catch(() => opened.delete(name))
  return opening
}

const sqlite = () => fetchCode(() => import('expo-sqlite'))

/** What the database holds can be fetched again, so a damaged file is replaced. */
async function open(name: string) {
  try {
    return await openSound(name)
  } catch (error) {
    if (!/not a database|malformed/.test(String(error))) throw error
    await (await sqlite()).deleteDatabaseAsync(name)
    return openSound(name)
  }
}

async function openSound(name: string): Promise<SQLiteDatabase> {
  const database = await (await sqlite()).openDatabaseAsync(name)
  try {
    // Only reading shows whether the file is a database.
    await database.getAllAsync('SELECT name FROM sqlite_master')
    return database
  } catch (error) {
    await database.closeAsync()
    throw error
  }
}
