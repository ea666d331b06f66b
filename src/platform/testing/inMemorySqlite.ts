// SQLite for WebAssembly is part of expo-sqlite.
import { Factory, SQLITE_ROW } from '../../../node_modules/expo-sqlite/web/wa-sqlite/sqlite-api'
import createModule from '../../../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite'
import address from '../../../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite.wasm'

const FREE_ON_CLOSE = 1
const RESIZEABLE = 2

async function loadSqlite() {
  const module = await createModule({ locateFile: () => address })
  const sqlite = Factory(module)

  /**
   * Fills a database with a saved one. The package's own function passes the sizes with half their width, so that the
   * memory breaks when the database grows.
   */
  function restore(database: number, saved: Uint8Array) {
    const size = saved.length
    const place = module._sqlite3_malloc(size)
    module.HEAPU8.set(saved, place)
    const values = [database, 'main', place, size, 0, size, 0, FREE_ON_CLOSE | RESIZEABLE]
    const types = values.map(value => typeof value)
    if (module.ccall('sqlite3_deserialize', 'number', types, values) !== 0) throw new Error('NO_MEMORY')
  }
  return { sqlite, restore }
}

let loadedSqlite: ReturnType<typeof loadSqlite> | undefined

/**
 * Opens an SQLite database in memory. Resolves to functions that run SQL, save the database and close it. To restore an
 * earlier database, pass the bytes that its `save` returned.
 */
export async function openInMemoryDatabase(saved?: Uint8Array) {
  const { sqlite, restore } = await (loadedSqlite ??= loadSqlite())
  const database = await sqlite.open_v2(':memory:')
  if (saved) restore(database, saved)

  return {
    /** Runs SQL statements, and returns all rows that they result in, each by the names of its columns. */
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
    /** Returns the whole content of the database, to open it again later. */
    save: () => sqlite.serialize(database, 'main')?.slice(),
    close: () => sqlite.close(database),
  }
}
