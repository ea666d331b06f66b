import { openDatabase } from './database'

test('stores rows in the order in which they were inserted', async () => {
  const database = await openDatabase('one.db')
  const banner = { key: '1', src: "https://tallyra.example/it's'); DROP TABLE BANNERS;--" }
  await database.create('BANNERS', ['key', 'src'])
  await Promise.all(['0', '1', '2'].map(key => database.insert('BANNERS', { ...banner, key })))
  await database.create('BANNERS', ['key', 'src'])
  expect(await database.select('BANNERS')).toEqual(['0', '1', '2'].map(key => ({ ...banner, key })))
  expect(await database.select('BANNERS', banner)).toEqual([banner])

  await database.replaceAll('BANNERS', banner)
  expect(await database.select('BANNERS')).toEqual([banner])
  await database.clear('BANNERS')
  expect(await database.select('BANNERS')).toEqual([])
})

test('rejects if the table is missing, and still runs later operations', async () => {
  const database = await openDatabase('one.db')
  await database.create('TEXTS', ['value'])
  await database.drop('TEXTS')
  await expect(database.select('TEXTS')).rejects.toThrow('TEXTS')
  await expect(database.insert('TEXTS', { value: 'a' })).rejects.toThrow('TEXTS')
  await database.create('TEXTS', ['value'])
  await database.insert('TEXTS', { value: 'a' })
  expect(await database.select('TEXTS')).toEqual([{ value: 'a' }])
})
