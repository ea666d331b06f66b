import type { InboxNotification, MessageId } from '@/core/appSlice'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'

type Mark = Pick<InboxNotification, 'id' | 'isRead'>

/**
 * Returns whether the message is unread. `isRead` means the opposite of its name, in the store and on the phone: `true`
 * is unread.
 */
export const isUnread = ({ isRead }: Mark) => isRead === true

export const isSameId = (one: MessageId, other: MessageId) => String(one) === String(other)

/** Stores which messages have been opened on this phone, by any customer. */
export const openedMessages = {
  async read(): Promise<Mark[]> {
    const marks = parse(await storage.get(STORAGES.NOTIFICATION_TUTORIAL))
    return Array.isArray(marks) ? marks.filter(mark => mark?.id !== undefined) : []
  },
  write: (marks: Mark[]) =>
    storage.set(STORAGES.NOTIFICATION_TUTORIAL, JSON.stringify(marks.map(({ id, isRead }) => ({ id, isRead })))),
}

function parse(text: string | null): unknown {
  try {
    return JSON.parse(text ?? '[]')
  } catch {
    // Damaged marks count as none: no message has been opened.
  }
}
