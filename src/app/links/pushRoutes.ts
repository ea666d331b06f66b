import { NotificationService } from '@/account/inbox/notificationService'
import { setPromptNotiRoute } from '@/account/prompt/promptSlice'
import { navigate, POPUPS } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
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

/** Popups have nothing to say of their own, and the last one sends an application as soon as it opens. */
const NEVER_FROM_OUTSIDE: readonly string[] = [...POPUPS, ROUTES.SubmitApplication]

/** Whether a link or a message may name this route. */
export const isOpenToAll = (route: string): route is RouteName =>
  Object.values<string>(ROUTES).includes(route) && !NEVER_FROM_OUTSIDE.includes(route)

/** Does what a tapped notification asks for. The link, if there is one, is handed over to be opened. */
export async function followMessage({ id, deeplink, ovfScreen }: PushNotificationData, open: (path: string) => void) {
  // Every id holds a digit. Without one it could be another call beside the messages.
  if (id && /\d/.test(id)) await NotificationService().updateNotificationClickCount(id)
  const path = await consumeDeepLinkUrl(deeplink)
  if (path) open(path)
  if (ovfScreen) handleNotiRoute(ovfScreen)
}

/** Opens a screen by its key. Those of the account area wait until they can be shown, after a login if need be. */
export function handleNotiRoute(key: string) {
  const route = Object.hasOwn(ROUTES, key) && ROUTES[key as keyof typeof ROUTES]
  if (!route || !isOpenToAll(route)) return
  if (key.toLowerCase().startsWith('zolva')) store.dispatch(setPromptNotiRoute(route))
  // Without the step before it a screen may have no other way out.
  else void whenReady().then(() => navigate(route, { allowBack: true }))
}
