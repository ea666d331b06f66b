/** A key-value store. Every value is a text. */
export type Store = {
  get(key: string): Promise<string | null>
  set(key: string, value: string): Promise<void>
  remove(key: string): Promise<void>
  /** Lays the fields over the JSON object that is stored, or over an empty one. */
  merge(key: string, fields: object): Promise<void>
}

/** Operations run one after the other, so a merge never brings back what was removed meanwhile. */
export function inOrder(store: Omit<Store, 'merge'>): Store {
  let last: Promise<unknown> = Promise.resolve()
  const next = <T>(task: () => Promise<T>) => {
    const result = last.then(task)
    last = result.catch(() => undefined)
    return result
  }
  return {
    get: key => next(() => store.get(key)),
    set: (key, value) => next(() => store.set(key, value)),
    remove: key => next(() => store.remove(key)),
    merge: (key, fields) =>
      next(async () => store.set(key, JSON.stringify({ ...readObject(await store.get(key)), ...fields }))),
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
