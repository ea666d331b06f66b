import { useRoute, type RouteProp } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import {
  getNotificationById,
  getOldNotificationById,
  notificationSelector,
  type InboxNotification,
  type MessageId,
  type PublicInboxMessage,
} from '@/core/appSlice'
import { store, useAppSelector } from '@/core/store'
import { isSameMessageId } from './openedMessages'

/** `public` messages are of an older kind, which can be read without a login. */
type Kinds = { notification: InboxNotification; public: PublicInboxMessage }
const ASK = { notification: getNotificationById, public: getOldNotificationById }

/**
 * Loads the inbox message whose `id` is in the route's parameters. Returns an empty object until the message has
 * arrived. If it can't be loaded, an alert says so, and the screen closes.
 * `kind` is `public` for messages that can be read without a login.
 */
export function useMessage<Kind extends keyof Kinds>(kind: Kind): Partial<Kinds[Kind]> {
  const id = useRoute<RouteProp<{ reader: { id?: MessageId } | undefined }>>().params?.id ?? ''
  useEffect(() => {
    if (id !== '') store.dispatch(ASK[kind](id))
  }, [kind, id])

  const latest = useAppSelector(notificationSelector)
  // The store holds only one message. This copy stays when another screen loads the next.
  const [message, setMessage] = useState(latest)
  if (latest && latest !== message && isSameMessageId(latest.id, id)) setMessage(latest)
  // An id belongs to one kind of message only.
  return message && isSameMessageId(message.id, id) ? (message as Kinds[Kind]) : {}
}
