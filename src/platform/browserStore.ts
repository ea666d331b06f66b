/**
 * A key-value store in the browser. Unlike `localStorage` it can hold values that aren't texts, such as a key that no
 * script can read.
 */
export type BrowserStore = {
  get<T>(key: string): Promise<T | undefined>
  put(key: string, value: unknown): Promise<void>
  /** Stores the value if the key doesn't exist yet. */
  add(key: string, value: unknown): Promise<void>
  remove(key: string): Promise<void>
}

/**
 * Opens a store in the browser's IndexedDB, and creates it if it doesn't exist. Without a browser, as in unit tests,
 * the store is in memory.
 */
export const openBrowserStore = (name: string) => (globalThis.indexedDB ? inBrowser(name) : inMemory(name))

const memory = new Map<string, Map<string, unknown>>()

// Unit tests run without a browser.
function inMemory(name: string): BrowserStore {
  const records = memory.get(name) ?? new Map<string, unknown>()
  memory.set(name, records)
  return {
    get: async <T>(key: string) => records.get(key) as T | undefined,
    put: async (key, value) => void records.set(key, value),
    add: async (key, value) => void (records.has(key) || records.set(key, value)),
    remove: async key => void records.delete(key),
  }
}

function inBrowser(name: string): BrowserStore {
  const database = new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(name, 1)
    request.onupgradeneeded = () => request.result.createObjectStore(name)
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
  const inStore = async <T>(task: (store: IDBObjectStore) => IDBRequest) => {
    const transaction = (await database).transaction(name, 'readwrite')
    const request = task(transaction.objectStore(name))
    return new Promise<T>((resolve, reject) => {
      transaction.oncomplete = () => resolve(request.result as T)
      transaction.onabort = () => reject(transaction.error)
    })
  }
  return {
    get: key => inStore(store => store.get(key)),
    put: (key, value) => inStore(store => store.put(value, key)),
    add: (key, value) => inStore<void>(store => store.add(value, key)).catch(() => {}),
    remove: key => inStore(store => store.delete(key)),
  }
}
