import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { read, type Shape } from '@/core/shapes'
import type { SQLITE_TABLE } from '@/core/tables/storageKeys'
import type { LanguageCode } from '@/i18n/translator'
import { openDatabase, type Database } from '@/platform/database'

type Table = keyof typeof SQLITE_TABLE
export type CarouselImage = { key: string; src: string; lang: string }
type CachedText = { value: string }

const COLUMNS: Record<Table, string[]> = {
  CAROUSEL_IMAGES: ['key', 'src', 'lang'],
  LANGUAGE_JSON: ['lang', 'value'],
  NATIONALITIES: ['value'],
  DISTRICTS: ['value'],
  REPAYMENT_CAROUSEL_IMAGES: ['key', 'src', 'lang'],
}
const TABLES = Object.keys(COLUMNS) as Table[]

const createTable = (db: Database, table: Table) =>
  db.run(`CREATE TABLE IF NOT EXISTS ${table} (${COLUMNS[table].map(column => `${column} TEXT NOT NULL`).join(', ')})`)

async function initializeDatabases(db: Database) {
  await Promise.all(TABLES.map(table => createTable(db, table)))
}

const prepared = new WeakMap<Database, Promise<void>>()

/** The tables are there before anybody reads, whoever comes first. */
async function getDBConnection() {
  const db = await openDatabase('tallyra.db')
  const preparing = prepared.get(db) ?? initializeDatabases(db)
  prepared.set(db, preparing)
  await preparing.catch(error => {
    prepared.delete(db)
    throw error
  })
  return db
}

const insert = (db: Database, table: Table, values: string[]) =>
  db.run(`INSERT INTO ${table} (${COLUMNS[table].join(', ')}) VALUES (${values.map(() => '?').join(', ')})`, values)

const deleteAllFromTable = (db: Database, table: Table) => db.run(`DELETE FROM ${table}`)

/** Leaves this row only. It is there before the others go, so that nobody finds the table empty. */
async function replace(db: Database, table: Table, values: string[]) {
  await insert(db, table, values)
  await db.run(`DELETE FROM ${table} WHERE rowid < (SELECT MAX(rowid) FROM ${table})`)
}

const select = <Row>(db: Database, table: Table) => db.all<Row>(`SELECT * FROM ${table}`)
const selectByLang = <Row>(db: Database, table: Table, lang: string) =>
  db.all<Row>(`SELECT * FROM ${table} WHERE lang = ?`, [lang])

/** The content that the app keeps between runs. */
export const SQLiteService = () => ({
  getDBConnection,
  initializeDatabases,

  insertCarouselImages: (db: Database, { key, src, lang }: CarouselImage) =>
    insert(db, 'CAROUSEL_IMAGES', [key, src, lang]),
  getCarouselImages: (db: Database) => select<CarouselImage>(db, 'CAROUSEL_IMAGES'),
  getCarouselImagesByLang: (db: Database, lang: LanguageCode) =>
    selectByLang<CarouselImage>(db, 'CAROUSEL_IMAGES', lang),

  insertRepaymentCarouselImages: (db: Database, { key, src, lang }: CarouselImage) =>
    insert(db, 'REPAYMENT_CAROUSEL_IMAGES', [key, src, lang]),
  getRepaymentCarouselImages: (db: Database) => select<CarouselImage>(db, 'REPAYMENT_CAROUSEL_IMAGES'),
  getRepaymentCarouselImagesByLang: (db: Database, lang: LanguageCode) =>
    selectByLang<CarouselImage>(db, 'REPAYMENT_CAROUSEL_IMAGES', lang),

  /** Keeps one language at a time. */
  insertLanguageJson: (db: Database, { lang, language_json }: { lang: LanguageCode; language_json: string }) =>
    replace(db, 'LANGUAGE_JSON', [lang, language_json]),
  getLanguageJson: (db: Database, lang: LanguageCode) =>
    selectByLang<CachedText & { lang: string }>(db, 'LANGUAGE_JSON', lang),

  insertNationalities: (db: Database, { list }: { list: string }) => replace(db, 'NATIONALITIES', [list]),
  getNationalities: (db: Database) => select<CachedText>(db, 'NATIONALITIES'),
  insertDistricts: (db: Database, { list }: { list: string }) => replace(db, 'DISTRICTS', [list]),
  getDistricts: (db: Database) => select<CachedText>(db, 'DISTRICTS'),

  deleteAllFromTable,
  deleteTable: (db: Database, table: Table) => db.run(`DROP TABLE ${table}`),
})

/** What the cache holds. One that can't be read counts as empty, for the gateway has it all. */
export async function readCache<Row>(read: (db: Database) => Promise<Row[]>): Promise<Row[]> {
  try {
    return await read(await getDBConnection())
  } catch (error) {
    captureErrorWithExtraData(error)
    return []
  }
}

/** The record or list that the cache keeps as one JSON text; nothing when it is damaged or was never sound. */
export async function readCachedJson<Content extends object>(
  find: (db: Database) => Promise<CachedText[]>,
  shape: Shape<Content>,
) {
  const [row] = await readCache(find)
  try {
    const content = read(shape, JSON.parse(row?.value ?? 'null'))
    return content && Object.keys(content).length ? content : undefined
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

/** Tells whether it was written. After a failed write the next run finds the cache as it was. */
export const writeCache = (write: (db: Database) => Promise<unknown>) =>
  getDBConnection()
    .then(write)
    .then(
      () => true,
      () => false,
    )
