// SQLite as WebAssembly comes inside expo-sqlite. Its own browser module is left aside: it lets one tab only in, and
// loses its worker when unused code is shaken out of the bundle.
import { MemoryVFS } from '../../node_modules/expo-sqlite/web/wa-sqlite/MemoryVFS'
import { Factory, SQLITE_ROW } from '../../node_modules/expo-sqlite/web/wa-sqlite/sqlite-api'
import createModule from '../../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite'
import address from '../../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite.wasm'

const FILES = 'memory'

async function start() {
  const module = await createModule({ wasmBinary: await (await fetch(address)).arrayBuffer() })
  const sqlite = Factory(module)
  sqlite.vfs_register(await MemoryVFS.create(FILES, module), true)
  return sqlite
}

let started: ReturnType<typeof start> | undefined

/** A database in memory, filled with what an earlier one saved. */
export async function openInMemory(saved?: Uint8Array) {
  const sqlite = await (started ??= start())
  const database = await sqlite.open_v2(':memory:', undefined, FILES)
  if (saved) await sqlite.deserialize(database, 'main', saved)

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
