import type { SQLiteDatabase } from 'expo-sqlite'
import { fetchCode } from './sharedCode'

/** Values go to the statements as bound parameters only. Every operation fails with the database's own error. */
export type Database = {
  run(sql: string, values?: string[]): Promise<void>
  all<Row>(sql: string, values?: string[]): Promise<Row[]>
}

const opened = new Map<string, Promise<Database>>()

/** One connection for a name. */
export function openDatabase(name: string): Promise<Database> {
  const known = opened.get(name)
  if (known) return known
  const opening = open(name).then(toContract)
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

async function openSound(name: string) {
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

const toContract = (database: SQLiteDatabase): Database => ({
  async run(sql, values = []) {
    await database.runAsync(sql, values)
  },
  all: (sql, values = []) => database.getAllAsync(sql, values),
})
