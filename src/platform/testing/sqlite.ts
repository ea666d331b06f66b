// SQLite as WebAssembly comes inside expo-sqlite.
import { Factory, SQLITE_ROW } from '../../../node_modules/expo-sqlite/web/wa-sqlite/sqlite-api'
import createModule from '../../../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite'
import address from '../../../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite.wasm'

const FREE_ON_CLOSE = 1
const RESIZEABLE = 2

async function start() {
  const module = await createModule({ locateFile: () => address })
  const sqlite = Factory(module)

  /** The kit's own call passes the sizes in half their width, and the first page that is added breaks the memory. */
  function fill(database: number, saved: Uint8Array) {
    const size = saved.length
    const place = module._sqlite3_malloc(size)
    module.HEAPU8.set(saved, place)
    const values = [database, 'main', place, size, 0, size, 0, FREE_ON_CLOSE | RESIZEABLE]
    const types = values.map(value => typeof value)
    if (module.ccall('sqlite3_deserialize', 'number', types, values) !== 0) throw new Error('NO_MEMORY')
  }
  return { sqlite, fill }
}

let started: ReturnType<typeof start> | undefined

/** A database in memory, filled with what an earlier one saved. */
export async function openInMemory(saved?: Uint8Array) {
  const { sqlite, fill } = await (started ??= start())
  const database = await sqlite.open_v2(':memory:')
  if (saved) fill(database, saved)

  return {
    async all(sql: string, values: string[] = []) {
      const rows: Record<string, unknown>[] = []
      for await (const statement of sqlite.statements(database, sql)) {
        sqlite.bind_collection(statement, values)
        const names = sqlite.column_names(statement)
        while ((await sqlite.step(statement)) === SQLITE_ROW) {
          rows.push(Object.fromEntries(sqlite.row(statement).map((value, index) => [names[index], value])))
        }
      }
      return rows
    },
    save: () => sqlite.serialize(database, 'main')?.slice(),
    close: () => sqlite.close(database),
  }
}
