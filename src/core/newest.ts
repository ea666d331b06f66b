let latest = 0

/** The customer has begun something else than to follow a link: an older one that still waits is dropped. */
export const wishAnew = () => void ++latest

/**
 * The customer's newest wish counts. What an older link or message leads to is dropped when its answer comes late: by
 * then they may be busy with something else.
 */
export async function newestOnly<Result>(find: () => Promise<Result>): Promise<Result | undefined> {
  const wish = ++latest
  const result = await find()
  return wish === latest ? result : undefined
}
