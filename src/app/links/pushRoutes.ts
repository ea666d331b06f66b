import { NotificationService } from '@/account/inbox/notificationService'
import { setPromptNotiRoute } from '@/account/prompt/promptSlice'
import { navigate, navigateWithDeepLink, whenAnswered, type Destination } from '@/core/navigation'
import { store } from '@/core/store'
import { isInAccountArea, isOpenToAll } from '@/core/tables/openRoutes'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { consumeDeepLinkUrl } from './linkIntake'
import { fillLink, HomePath } from './linkPaths'
import { findOffer, homeWith, processSwaDeepLink } from './linkSteps'
import { newestOnly } from '@/core/newest'
import { ACCOUNT_AREAS, makeWay } from '@/shared/flow/flows'
import { whenReady } from './whenReady'

/** What a push message asks for when it is tapped. */
export type PushNotificationData = {
  deeplink?: string
  /** A key of ROUTES. */
  ovfScreen?: string
  /** Of the message in the inbox. */
  id?: string
}

/** Does what a tapped notification asks for. The link, if there is one, is handed over to be opened. */
export async function followMessage(
  { id, deeplink, ovfScreen }: PushNotificationData,
  open: (destination: Destination) => void,
) {
  // Every id holds a digit. Without one it could be another call beside the messages. Nobody waits for the count.
  if (id && /\d/.test(id)) void NotificationService().updateNotificationClickCount(id)
  const steps = await newestOnly(async () => {
    await whenAnswered()
    return { destination: messageForHome(deeplink) ?? (await consumeDeepLinkUrl(deeplink)) }
  })
  if (!steps) return
  if (steps.destination) open(steps.destination)
  if (ovfScreen) await handleNotiRoute(ovfScreen)
}

/** The lender's own messages may hold what home is to say. */
function messageForHome(link?: string): Destination | undefined {
  const words = link?.startsWith(SAY) && link.slice(SAY.length)
  try {
    return words ? homeWith(decodeURIComponent(words)) : undefined
  } catch {
    return undefined
  }
}
const SAY = fillLink(HomePath, '')

/** These flows begin as they do by a link. */
const DOORS: { readonly [route in RouteName]?: () => Destination } = {
  [ROUTES.TutorialScreen]: processSwaDeepLink,
  [ROUTES.LoanOffer]: findOffer,
}

/** Opens a screen by its key. Those of the account area wait until they can be shown, after a login if need be. */
export async function handleNotiRoute(key: string) {
  const route = Object.hasOwn(ROUTES, key) && ROUTES[key as keyof typeof ROUTES]
  if (!route || !isOpenToAll(route)) return
  // A dialog may have come since the tap.
  await whenAnswered()
  if (isInAccountArea(route)) {
    // Whichever of them is open shows the way.
    for (const area of ACCOUNT_AREAS) makeWay([area])
    return void store.dispatch(setPromptNotiRoute(route))
  }
  await whenReady()
  const begin = DOORS[route]
  if (begin) return navigateWithDeepLink(begin())
  // The step before the screen is missing, so the arrow back may be its only way out.
  navigate(route, { allowBack: true })
}
