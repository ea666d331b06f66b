import type { Database } from './database'
import { openRecords } from './records'

export type { Database } from './database'

const files = openRecords('databases')
const opened = new Map<string, Promise<Database>>()

export function openDatabase(name: string): Promise<Database> {
  const known = opened.get(name)
  if (known) return known
  const opening = open(name)
  opened.set(name, opening)
  opening.catch(() => opened.delete(name))
  return opening
}

async function open(name: string): Promise<Database> {
  const database = await openSound(await files.get<Uint8Array>(name))
  let saving: Promise<void> | undefined

  // Writes that follow each other closely are saved together.
  const save = () =>
    (saving ??= Promise.resolve().then(() => {
      saving = undefined
      return files.put(name, database.save())
    }))

  return {
    async run(sql, values) {
      await database.all(sql, values)
      await save()
    },
    all: async <Row>(sql: string, values?: string[]) => (await database.all(sql, values)) as Row[],
  }
}

async function openSound(saved: Uint8Array | undefined) {
  // Fetched when the first database is opened. It stands alone, and the start needs it.
  // eslint-disable-next-line no-restricted-syntax
  const { openInMemory } = await import('./browserSqlite')
  const database = await openInMemory(saved)
  try {
    await database.all('SELECT name FROM sqlite_master')
    return database
  } catch {
    await database.close()
    return openInMemory()
  }
}
