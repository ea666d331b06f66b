// The engine of the phones, as WebAssembly. It comes inside expo-sqlite.
import { MemoryVFS } from '../../../node_modules/expo-sqlite/web/wa-sqlite/MemoryVFS'
import { Factory, SQLITE_ROW } from '../../../node_modules/expo-sqlite/web/wa-sqlite/sqlite-api'
import createModule from '../../../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite'
import address from '../../../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite.wasm'

/** A new database in memory. The answer runs a statement in it. */
export async function openSqlite() {
  const module = await createModule({ wasmBinary: await (await fetch(address)).arrayBuffer() })
  const sqlite = Factory(module)
  sqlite.vfs_register(await MemoryVFS.create('memory', module), true)
  const database = await sqlite.open_v2(':memory:', undefined, 'memory')

  return async (sql: string, values: string[]) => {
    const rows: Record<string, unknown>[] = []
    for await (const statement of sqlite.statements(database, sql)) {
      sqlite.bind_collection(statement, values)
      const names = sqlite.column_names(statement)
      while ((await sqlite.step(statement)) === SQLITE_ROW) {
        rows.push(Object.fromEntries(sqlite.row(statement).map((value, index) => [names[index], value])))
      }
    }
    return rows
  }
}
