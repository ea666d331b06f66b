/** A key-value store for texts. Its operations run one after the other. */
export type KeyValueStore = {
  get(key: string): Promise<string | null>
  set(key: string, value: string): Promise<void>
  remove(key: string): Promise<void>
  /** Merges `fields` into the stored JSON object. If no valid object is stored, creates one. */
  merge(key: string, fields: object): Promise<void>
  /**
   * Runs `task` after all operations that were called before. Later operations wait until `task` has ended. So `task`
   * must never wait for an operation of the same store.
   */
  enqueue<Result>(task: () => Promise<Result>): Promise<Result>
}

/** Access to the texts in a storage. `createKeyValueStore` puts its operations in order. */
export type StorageBackend = Pick<KeyValueStore, 'get' | 'set' | 'remove'>

/**
 * Creates a key-value store that reads and writes its texts with `backend`, one operation at a time. Create only one
 * store for the same texts. Otherwise a merge could restore a value that was removed in the meantime.
 */
export function createKeyValueStore(backend: StorageBackend): KeyValueStore {
  let last: Promise<unknown> = Promise.resolve()
  const enqueue = <T>(task: () => Promise<T>) => {
    const result = last.then(task)
    last = result.catch(() => undefined)
    return result
  }
  return {
    get: key => enqueue(() => backend.get(key)),
    set: (key, value) => enqueue(() => backend.set(key, value)),
    remove: key => enqueue(() => backend.remove(key)),
    merge: (key, fields) =>
      enqueue(async () => backend.set(key, JSON.stringify({ ...readObject(await backend.get(key)), ...fields }))),
    enqueue: enqueue,
  }
}

function readObject(text: string | null): object {
  try {
    const value: unknown = JSON.parse(text ?? '{}')
    return value && typeof value === 'object' && !Array.isArray(value) ? value : {}
  } catch {
    return {}
  }
}
