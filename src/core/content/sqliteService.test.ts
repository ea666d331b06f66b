/*
 * Runs the cache against a database and checks the rules that the sagas build on. Banners are
 * added row by row, while lists and texts replace what their table held. Each test gets its
 * connection from `getDBConnection`, which also creates the tables.
 */
import { SQLiteService } from './sqliteService'

const cache = SQLiteService()

test('creates empty tables before the first access', async () => {
  const db = await cache.getDBConnection()
  expect(await cache.getCarouselImages(db)).toEqual([])
  expect(await cache.getRepaymentCarouselImages(db)).toEqual([])
  expect(await cache.getDistricts(db)).toEqual([])
  expect(await cache.getNationalities(db)).toEqual([])
  expect(await cache.getLanguageJson(db, 'en')).toEqual([])
})

test('returns values unchanged, even with quotes and SQL in them', async () => {
  const db = await cache.getDBConnection()
  // Contains both kinds of quotes, either of which could end a literal if the value were pasted
  // into a statement.
  const banner = { key: 'HOME_BANNER_1@JPG', src: `/it's "new"; DROP TABLE DISTRICTS--`, lang: 'en' }
  await cache.insertCarouselImages(db, banner)
  // The same key in another language is a separate row, so the table then holds two.
  await cache.insertCarouselImages(db, { ...banner, lang: 'tc' })
  expect(await cache.getCarouselImagesByLang(db, 'en')).toEqual([banner])
  expect(await cache.getCarouselImages(db)).toHaveLength(2)
  expect(await cache.getRepaymentCarouselImages(db)).toEqual([])

  await cache.deleteAllFromTable(db, 'CAROUSEL_IMAGES')
  expect(await cache.getCarouselImages(db)).toEqual([])
})

test('replaces the old lists and texts, and keeps the new ones at the next start', async () => {
  const db = await cache.getDBConnection()
  await cache.insertDistricts(db, { list: 'old' })
  await cache.insertDistricts(db, { list: 'new' })
  await cache.insertLanguageJson(db, { lang: 'tc', language_json: '{}' })
  // Replaces the row for 'tc' too, since the table holds the texts of one language only.
  await cache.insertLanguageJson(db, { lang: 'en', language_json: '{}' })

  // Called directly to imitate the next start, because `getDBConnection` prepares the same
  // database object only once. Creating tables that exist must leave their rows alone.
  await cache.initializeDatabases(db)
  expect(await cache.getDistricts(db)).toEqual([{ value: 'new' }])
  expect(await cache.getLanguageJson(db, 'tc')).toEqual([])
  expect(await cache.getLanguageJson(db, 'en')).toEqual([{ lang: 'en', value: '{}' }])
})
