import { openDatabase } from './database'
import { openRecords } from './records'
import { tablesIn } from './sqlTables'
import { openSqlite } from './testing/sqlite'

const files = openRecords('databases')

describe.each([
  ['on a phone', async () => tablesIn(await openSqlite())],
  ['in a browser', () => openDatabase('new.db')],
])('%s', (_, open) => {
  test('rows come back as they were, whatever they hold, until they are deleted', async () => {
    const db = await open()
    const banner = (key: string, lang: string) => ({ key, lang, src: "/it's'); DROP TABLE BANNERS;--" })
    const banners = [banner('1', 'en'), banner('1', 'tc'), banner('2', 'en')]
    await db.create('BANNERS', ['key', 'src', 'lang'])
    await db.create('TEXTS', ['value'])
    for (const row of banners) await db.insert('BANNERS', row)
    await db.create('BANNERS', ['key', 'src', 'lang'])

    expect(await db.select('BANNERS')).toEqual(banners)
    expect(await db.select('BANNERS', { key: '1', lang: 'tc' })).toEqual([banners[1]])
    await db.keepLast('BANNERS')
    expect(await db.select('BANNERS')).toEqual([banners[2]])
    await db.empty('BANNERS')
    expect(await db.select('BANNERS')).toEqual([])
    expect(await db.select('TEXTS')).toEqual([])
  })

  test('a table that is not there is an error', async () => {
    const db = await open()
    await db.create('GONE', ['value'])
    await db.drop('GONE')
    await expect(db.select('GONE')).rejects.toThrow('GONE')
    await expect(db.insert('GONE', { value: '1' })).rejects.toThrow('GONE')
  })
})

test('what was written is there the next time, unless the file is damaged', async () => {
  const first = await openDatabase('first.db')
  await first.create('TEXTS', ['value'])
  await Promise.all(['a', 'b', 'c'].map(value => first.insert('TEXTS', { value })))

  await files.put('again.db', structuredClone(await files.get('first.db')))
  expect(await (await openDatabase('again.db')).select('TEXTS')).toEqual([{ value: 'a' }, { value: 'b' }, { value: 'c' }])

  await files.put('damaged.db', new Uint8Array(8192).fill(7))
  const damaged = await openDatabase('damaged.db')
  await damaged.create('TEXTS', ['value'])
  expect(await damaged.select('TEXTS')).toEqual([])
})
