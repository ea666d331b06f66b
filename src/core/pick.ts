/** Returns a record with only these keys of `record`. A key that `record` lacks gets the value undefined. */
export const pick = <T extends object, Key extends keyof T>(record: T, keys: readonly Key[]) =>
  Object.fromEntries(keys.map(key => [key, record[key]])) as Pick<T, Key>
