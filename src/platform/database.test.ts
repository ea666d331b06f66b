import { openDatabase } from './database'
import { openRecords } from './records'

const files = openRecords('databases')

test('values are bound, never read as SQL', async () => {
  const banner = { key: '1', src: "https://tallyra.example/it's'); DROP TABLE BANNERS;--" }
  const database = await openDatabase('one.db')
  await database.run('CREATE TABLE IF NOT EXISTS BANNERS (key TEXT NOT NULL, src TEXT NOT NULL)')
  await database.run('INSERT INTO BANNERS VALUES (?, ?)', [banner.key, banner.src])
  expect(await database.all('SELECT * FROM BANNERS WHERE key = ?', ['1'])).toEqual([banner])
  await expect(database.run('INSERT INTO NOTHING VALUES (1)')).rejects.toThrow('NOTHING')
})

test('what was written is there the next time, unless the file is damaged', async () => {
  const first = await openDatabase('first.db')
  await first.run('CREATE TABLE TEXTS (value TEXT NOT NULL)')
  await Promise.all(['a', 'b', 'c'].map(value => first.run('INSERT INTO TEXTS VALUES (?)', [value])))

  await files.put('again.db', await files.get('first.db'))
  const again = await openDatabase('again.db')
  expect(await again.all('SELECT value FROM TEXTS')).toEqual([{ value: 'a' }, { value: 'b' }, { value: 'c' }])

  // It can grow.
  const long = 'd'.repeat(100_000)
  for (let i = 0; i < 5; i++) await again.run('INSERT INTO TEXTS VALUES (?)', [long])
  expect(await again.all('SELECT value FROM TEXTS WHERE value = ?', [long])).toHaveLength(5)

  await files.put('damaged.db', new Uint8Array(8192).fill(7))
  const damaged = await openDatabase('damaged.db')
  expect(await damaged.all('SELECT name FROM sqlite_master')).toEqual([])
  await damaged.run('CREATE TABLE TEXTS (value TEXT NOT NULL)')
})
