import { changeNotification, removeNotificationById, type MessageId } from '@/core/appSlice'
import { closeScreen, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { isSame } from './openedMessages'

declare module '@/core/navigation' {
  interface RouteParams {
    NotificationView: { id: MessageId }
    NotificationContent: { id: MessageId }
  }
}

const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i

/** Messages of the older kind, which have any other id, have a reader of their own. */
const readerOf = (id: MessageId) => (UUID.test(String(id)) ? ROUTES.NotificationView : ROUTES.NotificationContent)

export function openMessage(id: MessageId) {
  if (id === '') return
  store.dispatch(removeNotificationById())
  navigate(readerOf(id), { id })
  store.dispatch(changeNotification({ id }))
}

/** Nothing came of it, perhaps because it was withdrawn. The reader of another message stays. */
export const closeMessage = (id: MessageId) =>
  closeScreen(readerOf(id), params => isSame((params as { id: MessageId } | undefined)?.id ?? '', id))
