let latest = 0

/**
 * Cancels the links that are still being looked up, because the customer has started something else. Their
 * `findLatestLink` then resolves to undefined.
 */
export const cancelPendingLinks = () => void ++latest

/**
 * Looks up a link or push message with `find`, and returns the result. Returns undefined if the customer has followed a
 * newer link meanwhile, or if `cancelPendingLinks` was called. In that case, open nothing.
 */
export async function findLatestLink<Result>(find: () => Promise<Result>): Promise<Result | undefined> {
  const id = ++latest
  const result = await find()
  return id === latest ? result : undefined
}
