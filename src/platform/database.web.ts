import type { Database, Row } from './database'
import { openBrowserStore } from './browserStore'

export type { Database, Row } from './database'

// Browsers don't use SQLite here: its code would be loaded at every start, and is larger than all data that the app
// stores.
const files = openBrowserStore('tables')
const opened = new Map<string, Promise<Database>>()

/**
 * Opens a database in the browser's IndexedDB, or in memory in unit tests. Creates it if it doesn't exist. Returns the
 * same connection for the same name.
 */
export function openDatabase(name: string): Promise<Database> {
  const existing = opened.get(name)
  if (existing) return existing
  const opening = open(name)
  opened.set(name, opening)
  opening.catch(() => opened.delete(name))
  return opening
}

async function open(name: string): Promise<Database> {
  const tables = new Map(await files.get<Map<string, Row[]>>(name))
  let saving: Promise<void> | undefined

  // Several writes in a row are saved together.
  const save = () =>
    (saving ??= Promise.resolve().then(() => {
      saving = undefined
      return files.put(name, tables)
    }))

  function rowsOf(table: string) {
    const rows = tables.get(table)
    if (!rows) throw new Error(`no such table: ${table}`)
    return rows
  }

  async function write(table: string, rows: Row[]) {
    tables.set(table, rows)
    await save()
  }

  return {
    async create(table) {
      if (!tables.has(table)) await write(table, [])
    },
    insert: async (table, row) => write(table, [...rowsOf(table), row]),
    async replaceAll(table, row) {
      rowsOf(table)
      await write(table, [row])
    },
    select: async <Found>(table: string, values: Row = {}) =>
      rowsOf(table).filter(row => Object.keys(values).every(column => row[column] === values[column])) as Found[],
    clear: table => write(table, []),
    async drop(table) {
      tables.delete(table)
      await save()
    },
  }
}
