import { NotificationService } from '@/account/inbox/notificationService'
import { setPromptNotiRoute } from '@/account/prompt/promptSlice'
import { waitForDialogs } from '@/core/beforeLinks'
import { isScreenInFront, navigate, navigateWithDeepLink, type Destination } from '@/core/navigation'
import { store } from '@/core/store'
import { isInAccountArea, canOpenFromOutside } from '@/core/tables/screens'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { consumeDeepLinkUrl, findDestinationAfterDialogs } from './incomingLinks'
import { fillLinkPath, HomePath, LoanConfirmationPath } from './linkPaths'
import { toLoanOffer, toHomeWithMessage, processSwaDeepLink } from './linkSteps'
import { findLatestLink } from '@/core/latestLink'
import { resetForms } from '@/forms/formStore'
import { resetLoanApplication } from '@/offer/branch/loanConfirmationSlice'
import { ACCOUNT_AREA_ROUTES, FLOWS, closeAbandonedScreens } from '@/shared/flow/flows'
import { waitForFirstScreen } from './waitForFirstScreen'

/** The data of a push message, used when the message is tapped. */
export type PushNotificationData = {
  deeplink?: string
  /** A key of `ROUTES`. */
  ovfScreen?: string
  /** The id of the same message in the inbox. */
  id?: string
}

/**
 * Handles a tapped push message. Reports the tap to the lender, and waits until no dialog needs an answer. Then passes
 * the destination of the message's link to `open`. If the message also names a screen (`ovfScreen`), opens that screen
 * too. Opens nothing if the user has followed a newer link meanwhile. While the app starts, `open` must await
 * `waitForFirstScreen` before it navigates.
 */
export async function openPushMessage(
  { id, deeplink, ovfScreen }: PushNotificationData,
  open: (destination: Destination) => void,
) {
  // All ids contain a digit. Another text could lead to another API call, because the id is part of the path. Not
  // awaited, because the count doesn't matter to the user.
  if (id && /\d/.test(id)) void NotificationService().updateNotificationClickCount(id)
  const find = async () =>
    messageForHome(deeplink) ?? (await consumeDeepLinkUrl(deeplink)) ?? (ovfScreen ? {} : undefined)
  const steps = await findLatestLink(async () => ({ destination: await findDestinationAfterDialogs(find) }))
  if (!steps) return
  if (steps.destination) open(steps.destination)
  if (ovfScreen) await handleNotiRoute(ovfScreen)
}

/**
 * Returns the home screen with the message of this link. Only the lender's own push messages may contain such a text.
 */
function messageForHome(link?: string): Destination | undefined {
  const words = link?.startsWith(MESSAGE_PATH) && link.slice(MESSAGE_PATH.length)
  try {
    return words ? toHomeWithMessage(decodeURIComponent(words)) : undefined
  } catch {
    return undefined
  }
}
const MESSAGE_PATH = fillLinkPath(HomePath, '')

/** These screens open in the same way as by a link. */
const DESTINATIONS: { readonly [route in RouteName]?: () => Destination | undefined } = {
  [ROUTES.TutorialScreen]: processSwaDeepLink,
  [ROUTES.LoanOffer]: toLoanOffer,
  // A customer who is still confirming a loan continues with it.
  [ROUTES.LoanConfirmation]: () => (isScreenInFront(ROUTES.LoanCompleted) ? toLoanConfirmation() : undefined),
}

/** Opens the confirmation of a loan without the data of the last one. */
const toLoanConfirmation = (): Destination => ({
  path: fillLinkPath(LoanConfirmationPath, ''),
  after() {
    store.dispatch(resetLoanApplication())
    resetForms(FLOWS.branchLoan.forms)
  },
})

/**
 * Opens the screen with this key of `ROUTES`, once no dialog needs an answer. Does nothing if push messages may not
 * open this screen. For a screen of the account area, only stores its name. The account area or the home screen then
 * opens that screen, after a login if necessary.
 */
export async function handleNotiRoute(key: string) {
  const route = Object.hasOwn(ROUTES, key) && ROUTES[key as keyof typeof ROUTES]
  if (!route || !canOpenFromOutside(route)) return
  // A dialog may have opened since the tap.
  await waitForDialogs()
  if (isInAccountArea(route)) {
    // The account area that is open, or else the home screen, opens the route.
    for (const area of ACCOUNT_AREA_ROUTES) closeAbandonedScreens([area])
    return void store.dispatch(setPromptNotiRoute(route))
  }
  await waitForFirstScreen()
  const destination = DESTINATIONS[route]?.()
  if (destination) return navigateWithDeepLink(destination)
  // Shows a Back button. The screen may have no other way out, because the step before it is missing.
  navigate(route, { allowBack: true })
}
