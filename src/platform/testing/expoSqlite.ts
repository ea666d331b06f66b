import { runInThisContext } from 'node:vm'
import { openInMemoryDatabase } from './inMemorySqlite'
import { openBrowserStore } from '../browserStore'

// Simulates the native side of expo-sqlite, with SQLite for WebAssembly. The library's search for developer tools is
// mocked: it never ends, not even after its test.
jest.mock('expo/devtools', () => ({ getDevToolsPluginClientAsync: () => new Promise(() => {}) }))

const files = openBrowserStore('databases')
const fileNameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1)

type Row = Record<string, unknown>

class NativeDatabase {
  sqlite!: Awaited<ReturnType<typeof openInMemoryDatabase>>
  constructor(readonly path: string) {}
  async initAsync() {
    // SQLite for WebAssembly needs Node's own `fetch` and `TextDecoder`, which can do more than React Native's.
    Object.assign(globalThis, runInThisContext('({ fetch, TextDecoder })'))
    this.sqlite = await openInMemoryDatabase(await files.get<Uint8Array>(fileNameOf(this.path)))
  }
  async prepareAsync(statement: NativeStatement, sql: string) {
    statement.sql = sql
  }
  closeAsync = () => this.sqlite.close()
}

class NativeStatement {
  sql = ''
  #rows: Row[] = []
  async runAsync({ path, sqlite }: NativeDatabase, values: Record<string, string>) {
    this.#rows = await sqlite.all(this.sql, Object.values(values))
    await files.put(fileNameOf(path), sqlite.save())
    return { lastInsertRowId: 0, changes: 0, firstRowValues: Object.values(this.#rows[0] ?? {}) }
  }
  getAllAsync = async () => this.#rows.slice(1).map(row => Object.values(row))
  getColumnNamesAsync = async () => Object.keys(this.#rows[0] ?? {})
  resetAsync = async () => {}
  finalizeAsync = async () => {}
}

export const ExpoSQLite = {
  defaultDatabaseDirectory: '/phone/SQLite',
  NativeDatabase,
  NativeStatement,
  ensureDatabasePathExistsAsync: async () => {},
  deleteDatabaseAsync: (path: string) => files.remove(fileNameOf(path)),
}
