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
import { trackCurrentScreen, getCurrentRouteName, isScreenInFront, type Destination } from '@/core/navigation'
import { resolveFallbackLink, getShortLinkId } from '@/platform/attributionLinks'
import { settings } from '@/platform/settings'
import { withTimeout } from '@/platform/withTimeout'
import { handleInitialLink, getReferralOfLateLink } from './linkRules'

/** How long the loading overlay covers the app while a short link is looked up. */
const OVERLAY_MS = 5000

/**
 * Waits until no dialog needs an answer, and then returns the destination that `find` finds. May call `find` twice,
 * because a new dialog can change the destination.
 * Ends an expired session before it calls `find`. If `find` then finds nothing, may return a destination that only
 * shows an alert about the expired session.
 */
export async function findDestinationAfterDialogs(
  find: () => Promise<Destination | undefined>,
): Promise<Destination | undefined> {
  const hasEnded = await waitForDialogs()
  const isHere = trackCurrentScreen()
  let destination = await find()
  if (destination && isNavigationBlocked()) {
    // A dialog has opened since, such as the alert that the customer has logged in on another phone. After it they may
    // be logged out, which can change the destination.
    await waitForDialogs()
    destination = await find()
  }
  if (destination || !hasEnded) return destination
  // No alert is needed if the customer has moved on, for example by logging in again, or if another alert is open.
  if (!isHere() || getCurrentRouteName() === ROUTES.AlertPopUp) return undefined
  return { after: () => showAlert({ message: 'common:TIMEOUT' }) }
}

/**
 * Returns where a link from outside the app leads, but doesn't go there. Looks up short links first.
 * If the user has started something else during a slow look-up, the link must not open a screen. The destination then
 * only stores the friend's referral code from the link, or is undefined if there is no such code.
 */
export async function consumeDeepLinkUrl(link: string | null | undefined): Promise<Destination | undefined> {
  if (!link) return undefined
  const shortId = getShortLinkId(link)
  if (!shortId) return handleInitialLink(resolveFallbackLink(link))
  const expansion = expandShortLink(shortId)
  let isStillWaiting = () => true
  // After this time the user can use the app again. The link then opens its screen only if they still wait for it.
  await withOverlay(() => withTimeout(OVERLAY_MS, expansion)).catch(() => void (isStillWaiting = trackWaitingForLink()))
  const answer = await expansion
  const target = answer.outcome === 'good' ? (answer.data.data?.deeplinkUrl ?? link) : resolveFallbackLink(link)
  return isStillWaiting() ? handleInitialLink(target) : getReferralOfLateLink(target)
}

const START_SCREENS = [ROUTES.AppUsage, ROUTES.Onboarding, ROUTES.HomeScreen]

/**
 * Returns whether the home screen or a screen of the first start is in front, so the user hasn't started anything yet.
 */
export const isStartScreenInFront = () => START_SCREENS.some(page => isScreenInFront(page))

/**
 * Returns `isStartScreenInFront` for a user who hasn't accepted the terms of use, otherwise undefined. A new user
 * passes several screens until home, and may still wait for the link on each of them. Also undefined if another link
 * has led the user past these screens.
 */
const trackNewUser = () =>
  !readAppUsageSelector(store.getState()) && isStartScreenInFront() ? isStartScreenInFront : undefined

/**
 * Returns a function that returns whether the user still waits for a link, and hasn't started anything else. Call it
 * when the link starts to load.
 */
export const trackWaitingForLink = () => trackNewUser() ?? trackCurrentScreen()

/**
 * Asks the attribution service where a short link leads. If the answer has no target, the short link itself is the
 * target.
 */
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
