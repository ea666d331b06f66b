import { credentials } from './credentials'
import { secureStore } from './secureStore'
import { clearStorage, storage, getStoredKeys } from './storage'

test.each([
  ['plain', storage],
  ['secure', secureStore],
])('the %s storage runs operations one after the other', async (_name, store) => {
  await store.set('application', '{"stage":"A","progress":60}')
  await Promise.all([store.merge('application', { stage: 'B' }), store.merge('application', { previousStage: 'A' })])
  expect(JSON.parse((await store.get('application'))!)).toEqual({ stage: 'B', progress: 60, previousStage: 'A' })

  await Promise.all([store.merge('application', { stage: 'C' }), store.remove('application')])
  expect(await store.get('application')).toBeNull()

  await store.set('application', 'damaged')
  await store.merge('application', { stage: 'D' })
  expect(await store.get('application')).toBe('{"stage":"D"}')
})

test('lists and clears also what is still being stored', async () => {
  void storage.set('new', 'value')
  expect(await getStoredKeys()).toContain('new')
  void storage.set('newer', 'value')
  await clearStorage()
  expect(await getStoredKeys()).toEqual([])
})

test('runs the next operation after one has failed', async () => {
  const circle: Record<string, unknown> = {}
  circle.itself = circle
  await expect(storage.merge('key', circle)).rejects.toThrow()
  await storage.set('key', 'value')
  expect(await storage.get('key')).toBe('value')
})

test('stores one user name and password for each service', async () => {
  await credentials.set('chantaiman', 'Pa55-密碼', 'ovUserInfo')
  expect(await credentials.get('ovUserInfo')).toEqual({ username: 'chantaiman', password: 'Pa55-密碼' })
  expect(await credentials.get()).toBeNull()
  await credentials.remove('ovUserInfo')
  expect(await credentials.get('ovUserInfo')).toBeNull()
})
