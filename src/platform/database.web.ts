import type { Database, Row } from './database'
import { openRecords } from './records'

export type { Database, Row } from './database'

type Tables = Record<string, Row[]>

const files = openRecords('databases')
const opened = new Map<string, Promise<Database>>()

/** The engine of the phones would be the largest thing that a start fetches, for five short tables. */
export function openDatabase(name: string): Promise<Database> {
  const known = opened.get(name)
  if (known) return known
  const opening = open(name)
  opened.set(name, opening)
  opening.catch(() => opened.delete(name))
  return opening
}

async function open(name: string): Promise<Database> {
  const saved = await files.get<unknown>(name)
  const tables = isSound(saved) ? saved : {}
  let saving: Promise<void> | undefined

  // Changes that follow each other closely are saved together.
  const save = () =>
    (saving ??= Promise.resolve().then(() => {
      saving = undefined
      return files.put(name, tables)
    }))
  const rowsOf = (table: string) => {
    const rows = tables[table]
    if (!rows) throw new Error(`There is no table ${table}`)
    return rows
  }

  return {
    async create(table) {
      if (tables[table]) return
      tables[table] = []
      await save()
    },
    async insert(table, row) {
      rowsOf(table).push(row)
      await save()
    },
    select: async <Found extends Row>(table: string, where: Row = {}) =>
      rowsOf(table).filter((row): row is Found => Object.entries(where).every(([name, value]) => row[name] === value)),
    async keepLast(table) {
      tables[table] = rowsOf(table).slice(-1)
      await save()
    },
    async empty(table) {
      rowsOf(table).length = 0
      await save()
    },
    async drop(table) {
      rowsOf(table)
      delete tables[table]
      await save()
    },
  }
}

const isSound = (saved: unknown): saved is Tables =>
  typeof saved === 'object' && saved !== null && Object.values(saved).every(Array.isArray)
