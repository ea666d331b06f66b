/*
 * Builds SQL statements for simple table operations and hands each, with its values, to the `run`
 * it was given. It keeps no state and queues nothing.
 */
import type { Database, Row } from './database'

type Run = (sql: string, values: string[]) => Promise<unknown[]>

const list = (parts: string[]) => parts.join(', ')

/** Names of tables and columns are the app's own. Values are always bound, never read as SQL. */
export function tablesIn(run: Run): Database {
  const change = async (sql: string, values: string[] = []) => void (await run(sql, values))
  return {
    create: (table, columns) =>
      change(`CREATE TABLE IF NOT EXISTS ${table} (${list(columns.map(column => `${column} TEXT NOT NULL`))})`),
    insert: (table, row) => {
      // Keys and values of one object come in the same order, so each `?` gets its own column's
      // value.
      const columns = Object.keys(row)
      const places = list(columns.map(() => '?'))
      return change(`INSERT INTO ${table} (${list(columns)}) VALUES (${places})`, Object.values(row))
    },
    select: async <Found extends Row>(table: string, where: Row = {}) => {
      // The leading `1` keeps the clause valid without conditions: `{}` gives `1`, `{ id: 'a' }`
      // gives `1 AND id = ?`.
      const conditions = ['1', ...Object.keys(where).map(column => `${column} = ?`)].join(' AND ')
      return (await run(`SELECT * FROM ${table} WHERE ${conditions} ORDER BY rowid`, Object.values(where))) as Found[]
    },
    // In an empty table MAX is NULL, so nothing matches.
    keepLast: table => change(`DELETE FROM ${table} WHERE rowid < (SELECT MAX(rowid) FROM ${table})`),
    empty: table => change(`DELETE FROM ${table}`),
    drop: table => change(`DROP TABLE ${table}`),
  }
}
