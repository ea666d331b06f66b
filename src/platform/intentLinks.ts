const REFUSED = ['file', 'content', 'javascript', 'data', 'intent']

/**
 * Parses an "intent:" link, with which a web page opens an Android app. Returns the address to open, and the app's
 * package name if the link has one. Leaves out all other fields, which could open a private part of an app. Returns
 * undefined if the link isn't valid or has an unsafe scheme.
 */
export function parseIntentLink(url: string): { address: string; packageName: string | null } | undefined {
  const [, path, fields] = /^intent:(.*?)#Intent;(.*)$/is.exec(url) ?? []
  const read = (name: string) => new RegExp(`(?:^|;)${name}=([a-z][\\w+.-]*)(?:;|$)`, 'i').exec(fields ?? '')?.[1]
  const scheme = read('scheme')
  if (path === undefined || !scheme || REFUSED.includes(scheme.toLowerCase())) return undefined
  return { address: `${scheme}:${path}`, packageName: read('package') ?? null }
}
