import { NotificationService } from '@/account/inbox/notificationService'
import { setPromptNotiRoute } from '@/account/prompt/promptSlice'
import { navigate, whenAnswered, type Destination } from '@/core/navigation'
import { store } from '@/core/store'
import { isInAccountArea, isOpenToAll } from '@/core/tables/openRoutes'
import { ROUTES } from '@/core/tables/routes'
import { consumeDeepLinkUrl } from './linkIntake'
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
  // Every id holds a digit. Without one it could be another call beside the messages.
  if (id && /\d/.test(id)) await NotificationService().updateNotificationClickCount(id)
  await whenAnswered()
  const destination = await consumeDeepLinkUrl(deeplink)
  if (destination) open(destination)
  if (ovfScreen) await handleNotiRoute(ovfScreen)
}

/** Opens a screen by its key. Those of the account area wait until they can be shown, after a login if need be. */
export async function handleNotiRoute(key: string) {
  const route = Object.hasOwn(ROUTES, key) && ROUTES[key as keyof typeof ROUTES]
  if (!route || !isOpenToAll(route)) return
  // A dialog may have come since the tap.
  await whenAnswered()
  if (isInAccountArea(route)) return void store.dispatch(setPromptNotiRoute(route))
  await whenReady()
  // The step before the screen is missing, so the arrow back may be its only way out.
  navigate(route, { allowBack: true })
}
