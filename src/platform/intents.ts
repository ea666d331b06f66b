const REFUSED = ['file', 'content', 'javascript', 'data', 'intent']

/**
 * The plain address inside an "intent:" address. The rest of it could name a private part of another app, or of ours,
 * so it is left out: the system chooses among the apps that offer themselves to web pages.
 */
export function readIntent(url: string): string | undefined {
  const [, path, fields] = /^intent:(.*?)#Intent;(.*)$/is.exec(url) ?? []
  const scheme = fields && /(?:^|;)scheme=([a-z][\w+.-]*)(?:;|$)/i.exec(fields)?.[1]
  if (path === undefined || !scheme || REFUSED.includes(scheme.toLowerCase())) return undefined
  return `${scheme}:${path}`
}
