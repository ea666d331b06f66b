/*
 * Tests that stored operations take effect in the order of their calls, even if nobody awaits
 * them, and that a failure stays with its own caller. Credentials are tested for separation by
 * service.
 */
import { credentials } from './credentials'
import { secureStore } from './secureStore'
import { clearStorage, storage, storedKeys } from './storage'

test.each([
  ['plain', storage],
  ['secure', secureStore],
])('the %s store keeps operations in their order', async (_name, store) => {
  await store.set('application', '{"stage":"A","progress":60}')
  // Both merges start at once. If both read the old object, the second write would lose `stage:
  // 'B'`.
  await Promise.all([store.merge('application', { stage: 'B' }), store.merge('application', { previousStage: 'A' })])
  expect(JSON.parse((await store.get('application'))!)).toEqual({ stage: 'B', progress: 60, previousStage: 'A' })

  await Promise.all([store.merge('application', { stage: 'C' }), store.remove('application')])
  expect(await store.get('application')).toBeNull()

  // Text that isn't JSON counts as an empty object, so the merge replaces it instead of rejecting.
  await store.set('application', 'damaged')
  await store.merge('application', { stage: 'D' })
  expect(await store.get('application')).toBe('{"stage":"D"}')
})

test('what has just been kept is among the keys, and goes when all is cleared', async () => {
  // Not awaited, so the listing itself has to wait for this write.
  void storage.set('new', 'value')
  expect(await storedKeys()).toContain('new')
  void storage.set('newer', 'value')
  await clearStorage()
  expect(await storedKeys()).toEqual([])
})

test('a failed operation does not hold up the next', async () => {
  const circle: Record<string, unknown> = {}
  // `JSON.stringify` throws on an object that contains itself, so the merge rejects.
  circle.itself = circle
  await expect(storage.merge('key', circle)).rejects.toThrow()
  await storage.set('key', 'value')
  expect(await storage.get('key')).toBe('value')
})

test('names and passwords come back whole, one pair for each service', async () => {
  await credentials.set('chantaiman', 'Pa55-密碼', 'ovUserInfo')
  expect(await credentials.get('ovUserInfo')).toEqual({ username: 'chantaiman', password: 'Pa55-密碼' })
  // Without a service, the lookup must not find another service's pair.
  expect(await credentials.get()).toBeNull()
  await credentials.remove('ovUserInfo')
  expect(await credentials.get('ovUserInfo')).toBeNull()
})
