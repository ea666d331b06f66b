let latest = 0

/** Cancels the links that are still loading, because the customer has started something else. */
export const cancelPendingLinks = () => void ++latest

/**
 * Returns the result of `find`, or undefined if a newer link was followed meanwhile. Use it for links and push
 * messages: a late result must not interrupt what the customer does by then.
 */
export async function latestLinkOnly<Result>(find: () => Promise<Result>): Promise<Result | undefined> {
  const wish = ++latest
  const result = await find()
  return wish === latest ? result : undefined
}
