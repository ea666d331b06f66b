import { readAppUsageSelector } from '@/core/appSlice'
import { showAlert } from '@/core/alerts'
import { isNavigationBlocked, waitForDialogs } from '@/core/beforeLinks'
import { toAnswer } from '@/core/gateway/answers'
import { client, toReply } from '@/core/gateway/client'
import { withOverlay } from '@/core/overlay'
import { optional, record, nonBlankText } from '@/core/shapes'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { DEFAULT_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import { trackCurrentScreen, getCurrentRouteName, isInFront, type Destination } from '@/core/navigation'
import { resolveFallback, shortIdOf } from '@/platform/attributionLinks'
import { settings } from '@/platform/settings'
import { within } from '@/platform/within'
import { handleInitialLink, handleLateLink } from './linkRules'

/** For so long nobody begins something else than to follow a short link. */
const COVERED_MS = 5000

/**
 * Finds out where somebody is led once no dialog waits. What has ended meanwhile takes no time of theirs, unless they are led
 * nowhere: then they would look for what they had open.
 */
export async function findWay(find: () => Promise<Destination | undefined>): Promise<Destination | undefined> {
  const hasEnded = await waitForDialogs()
  const isHere = trackCurrentScreen()
  let destination = await find()
  if (destination && isNavigationBlocked()) {
    // Such as the word that somebody has logged in on another phone. Whoever has read it may be logged out by then.
    await waitForDialogs()
    destination = await find()
  }
  if (destination || !hasEnded) return destination
  // By now they may have logged in again, or read why the link leads nowhere.
  if (!isHere() || getCurrentRouteName() === ROUTES.AlertPopUp) return undefined
  return { after: () => showAlert({ message: 'common:TIMEOUT' }) }
}

/** The way of every link that comes from outside. Says where it leads, if anywhere. */
export async function consumeDeepLinkUrl(link: string | null | undefined): Promise<Destination | undefined> {
  if (!link) return undefined
  const shortId = shortIdOf(link)
  if (!shortId) return handleInitialLink(resolveFallback(link))
  const expansion = expandShortLink(shortId)
  let isAwaited = () => true
  // Then the app is theirs again, and the link leads on only while they stay where they are.
  await withOverlay(() => within(COVERED_MS, expansion)).catch(() => void (isAwaited = fromWaiting()))
  const answer = await expansion
  const target = answer.outcome === 'good' ? (answer.data.data?.deeplinkUrl ?? link) : resolveFallback(link)
  return isAwaited() ? handleInitialLink(target) : handleLateLink(target)
}

const BEGINNING = [ROUTES.AppUsage, ROUTES.Onboarding, ROUTES.HomeScreen]

/** Nobody has begun anything here. */
export const isAtBeginning = () => BEGINNING.some(page => isInFront(page))

/** Whoever is new comes home by a few pages, and has begun nothing on the way. Another link may have led past them. */
const fromBeginning = () => (!readAppUsageSelector(store.getState()) && isAtBeginning() ? isAtBeginning : undefined)

/** Says later whether somebody still waits for their link, and has begun nothing else. */
export const fromWaiting = () => fromBeginning() ?? trackCurrentScreen()

/** Asks the attribution service where a short link leads. It may name no target: then the link is its own. */
const expandShortLink = (shortId: string) =>
  toAnswer(
    client
      .get<never>(`${settings.airBridgeHost}/v1/tracking-links/${shortId}`, {
        params: { idType: 'shortId' },
        headers: { Authorization: `Bearer ${settings.airBridgeAppApiToken}` },
        timeout: DEFAULT_HTTP_TIMEOUT,
      })
      .then(toReply),
    record({ data: optional(record({ deeplinkUrl: optional(nonBlankText) })) }),
    'bare',
  )
