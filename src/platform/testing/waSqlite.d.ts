declare module '*/wa-sqlite.wasm' {
  const address: string
  export default address
}

declare module '*/wa-sqlite/wa-sqlite' {
  export default function createModule(options: { wasmBinary: ArrayBuffer }): Promise<object>
}

declare module '*/wa-sqlite/MemoryVFS' {
  export class MemoryVFS {
    static create(name: string, module: object): Promise<MemoryVFS>
  }
}

declare module '*/wa-sqlite/sqlite-api' {
  import type { MemoryVFS } from '*/wa-sqlite/MemoryVFS'

  type Sqlite = {
    vfs_register(files: MemoryVFS, isDefault: boolean): void
    open_v2(name: string, flags: number | undefined, files: string): Promise<number>
    statements(database: number, sql: string): AsyncIterable<number>
    bind_collection(statement: number, values: string[]): void
    step(statement: number): Promise<number>
    row(statement: number): unknown[]
    column_names(statement: number): string[]
  }
  export const SQLITE_ROW: number
  export function Factory(module: object): Sqlite
}
