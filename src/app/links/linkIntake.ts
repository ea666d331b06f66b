import { client } from '@/core/gateway/client'
import { read, record, words } from '@/core/shapes'
import { DEFAULT_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { Destination } from '@/core/navigation'
import { settings } from '@/platform/settings'
import { handleInitialLink } from './linkRules'

/** The way of every link that comes from outside. Says where it leads, if anywhere. */
export async function consumeDeepLinkUrl(link: string | null | undefined): Promise<Destination | undefined> {
  if (!link) return undefined
  // A return from iAM Smart carries a code that nobody else may see.
  const isFromIAMSmart = link.includes(`${settings.websiteHost}/iamsmart?`)
  return handleInitialLink((!isFromIAMSmart && (await expandShortLink(link))) || resolveFallback(link))
}

const match = (pattern: string, link: string) => (pattern ? new RegExp(pattern).exec(link) : null)

const expandedLink = record({ data: record({ deeplinkUrl: words }) })

/** Asks the attribution service where a short link leads. One that can't be expanded is taken as it is. */
async function expandShortLink(link: string) {
  const shortId = match(settings.airBridgeShortlinkRegex, link)?.[1]
  // It becomes a part of the request's path.
  if (!shortId || !/^[\w-]+$/.test(shortId)) return undefined
  try {
    const { data } = await client.get<unknown>(`${settings.airBridgeHost}/v1/tracking-links/${shortId}`, {
      params: { idType: 'shortId' },
      headers: { Authorization: `Bearer ${settings.airBridgeAppApiToken}` },
      timeout: DEFAULT_HTTP_TIMEOUT,
    })
    return read(expandedLink, data)?.data.deeplinkUrl
  } catch {
    return undefined
  }
}

/** A short link that opened as a page holds its target with "+" for "/". */
function resolveFallback(link: string) {
  const [, site, path] = match(settings.airBridgeFallbackRegex, link) ?? []
  return site && path ? `${site}/${path.replaceAll('+', '/')}` : link
}
