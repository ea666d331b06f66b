const REFUSED = ['file', 'content', 'javascript', 'data', 'intent']

/**
 * What an "intent:" address asks for: a plain address, and the app that is to open it. The rest could name a private
 * part of that app, or of ours, so it is left out.
 */
export function readIntent(url: string): { address: string; packageName: string | null } | undefined {
  const [, path, fields] = /^intent:(.*?)#Intent;(.*)$/is.exec(url) ?? []
  const read = (name: string) => new RegExp(`(?:^|;)${name}=([a-z][\\w+.-]*)(?:;|$)`, 'i').exec(fields ?? '')?.[1]
  const scheme = read('scheme')
  if (path === undefined || !scheme || REFUSED.includes(scheme.toLowerCase())) return undefined
  return { address: `${scheme}:${path}`, packageName: read('package') ?? null }
}
