// The parts of expo-sqlite's SQLite for WebAssembly that tests use. The package has no types for them.

declare module '*/wa-sqlite.wasm' {
  /** The address of the file. */
  const address: string
  export default address
}

declare module '*/wa-sqlite/wa-sqlite' {
  type Module = {
    HEAPU8: Uint8Array
    _sqlite3_malloc(size: number): number
    ccall(name: string, result: 'number', types: string[], values: unknown[]): number
  }
  export default function createModule(options: { locateFile: () => string }): Promise<Module>
}

declare module '*/wa-sqlite/sqlite-api' {
  type Sqlite = {
    open_v2(name: string): Promise<number>
    close(database: number): Promise<void>
    serialize(database: number, schema: 'main'): Uint8Array<ArrayBuffer> | null
    statements(database: number, sql: string): AsyncIterable<number>
    bind_collection(statement: number, values: string[]): void
    step(statement: number): Promise<number>
    row(statement: number): unknown[]
    column_names(statement: number): string[]
  }
  export const SQLITE_ROW: number
  export function Factory(module: object): Sqlite
}
