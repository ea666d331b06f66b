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

async function initializeDatabases(db: Database) {
  await Promise.all(TABLES.map(table => db.create(table, COLUMNS[table])))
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

/** The content that the app keeps between runs. */
export const SQLiteService = () => ({
  getDBConnection,
  initializeDatabases,

  insertCarouselImages: (db: Database, { key, src, lang }: CarouselImage) =>
    db.insert('CAROUSEL_IMAGES', { key, src, lang }),
  getCarouselImages: (db: Database) => db.select<CarouselImage>('CAROUSEL_IMAGES'),
  getCarouselImagesByLang: (db: Database, lang: LanguageCode) => db.select<CarouselImage>('CAROUSEL_IMAGES', { lang }),

  insertRepaymentCarouselImages: (db: Database, { key, src, lang }: CarouselImage) =>
    db.insert('REPAYMENT_CAROUSEL_IMAGES', { key, src, lang }),
  getRepaymentCarouselImages: (db: Database) => db.select<CarouselImage>('REPAYMENT_CAROUSEL_IMAGES'),
  getRepaymentCarouselImagesByLang: (db: Database, lang: LanguageCode) =>
    db.select<CarouselImage>('REPAYMENT_CAROUSEL_IMAGES', { lang }),

  /** Keeps one language at a time. */
  insertLanguageJson: (db: Database, { lang, language_json }: { lang: LanguageCode; language_json: string }) =>
    db.replace('LANGUAGE_JSON', { lang, value: language_json }),
  getLanguageJson: (db: Database, lang: LanguageCode) =>
    db.select<CachedText & { lang: string }>('LANGUAGE_JSON', { lang }),

  insertNationalities: (db: Database, { list }: { list: string }) => db.replace('NATIONALITIES', { value: list }),
  getNationalities: (db: Database) => db.select<CachedText>('NATIONALITIES'),
  insertDistricts: (db: Database, { list }: { list: string }) => db.replace('DISTRICTS', { value: list }),
  getDistricts: (db: Database) => db.select<CachedText>('DISTRICTS'),

  deleteAllFromTable: (db: Database, table: Table) => db.empty(table),
  deleteTable: (db: Database, table: Table) => db.drop(table),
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
