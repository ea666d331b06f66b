/** A key-value store. Every value is a text. */
export type Store = {
  get(key: string): Promise<string | null>
  set(key: string, value: string): Promise<void>
  remove(key: string): Promise<void>
  /** Lays the fields over the JSON object that is stored, or over an empty one. */
  merge(key: string, fields: object): Promise<void>
  /** Does something else with what is stored, once all operations before it are through. */
  inTurn<Result>(task: () => Promise<Result>): Promise<Result>
}

export type Memory = Pick<Store, 'get' | 'set' | 'remove'>

/** Operations run one after the other, so a merge never brings back what was removed meanwhile. */
export function inOrder(store: Memory): Store {
  let last: Promise<unknown> = Promise.resolve()
  const inTurn = <T>(task: () => Promise<T>) => {
    const result = last.then(task)
    last = result.catch(() => undefined)
    return result
  }
  return {
    get: key => inTurn(() => store.get(key)),
    set: (key, value) => inTurn(() => store.set(key, value)),
    remove: key => inTurn(() => store.remove(key)),
    merge: (key, fields) =>
      inTurn(async () => store.set(key, JSON.stringify({ ...readObject(await store.get(key)), ...fields }))),
    inTurn,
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
