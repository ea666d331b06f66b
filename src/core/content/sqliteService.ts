import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { parseOrUndefined, type Shape } from '@/core/shapes'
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

/** Opens the database, and waits until its tables exist. */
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

/** The database that caches the lender's content between starts. */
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

  /** Replaces the texts: only one language is cached. */
  insertLanguageJson: (db: Database, { lang, language_json }: { lang: LanguageCode; language_json: string }) =>
    db.replaceAll('LANGUAGE_JSON', { lang, value: language_json }),
  getLanguageJson: (db: Database, lang: LanguageCode) =>
    db.select<CachedText & { lang: string }>('LANGUAGE_JSON', { lang }),

  insertNationalities: (db: Database, { list }: { list: string }) => db.replaceAll('NATIONALITIES', { value: list }),
  getNationalities: (db: Database) => db.select<CachedText>('NATIONALITIES'),
  insertDistricts: (db: Database, { list }: { list: string }) => db.replaceAll('DISTRICTS', { value: list }),
  getDistricts: (db: Database) => db.select<CachedText>('DISTRICTS'),

  deleteAllFromTable: (db: Database, table: Table) => db.clear(table),
  deleteTable: (db: Database, table: Table) => db.drop(table),
})

/**
 * Returns the cached rows that `read` selects. Returns an empty list if the cache can't be read, so that the caller
 * requests the content from the gateway.
 */
export async function readCache<Row>(read: (db: Database) => Promise<Row[]>): Promise<Row[]> {
  try {
    return await read(await getDBConnection())
  } catch (error) {
    captureErrorWithExtraData(error)
    return []
  }
}

/**
 * Returns a record or list that is stored in the cache as JSON. `find` selects its row. Returns undefined if the
 * content is missing, empty or damaged, or doesn't fit `shape`.
 */
export async function readCachedJson<Content extends object>(
  find: (db: Database) => Promise<CachedText[]>,
  shape: Shape<Content>,
) {
  const [row] = await readCache(find)
  try {
    const content = parseOrUndefined(shape, JSON.parse(row?.value ?? 'null'))
    return content && Object.keys(content).length ? content : undefined
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

/** Runs `write`, which changes the cache. Resolves to whether that succeeded, and never rejects. */
export const writeCache = (write: (db: Database) => Promise<unknown>) =>
  getDBConnection()
    .then(write)
    .then(
      () => true,
      () => false,
    )
