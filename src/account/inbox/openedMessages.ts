import type { InboxNotification, MessageId } from '@/core/appSlice'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'

type Mark = Pick<InboxNotification, 'id' | 'isRead'>

/**
 * Returns whether the message is unread. `isRead` means the opposite of its name: `true` is unread. It is stored like
 * that on phones.
 */
export const isUnread = ({ isRead }: Mark) => isRead === true

/** Returns whether two message ids are the same. The lender sends an id as a number or as a text. */
export const isSameMessageId = (one: MessageId, other: MessageId) => String(one) === String(other)

/** Reads and stores on the phone which messages have been opened, by any customer. */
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
    // Without readable data, all messages count as unread.
  }
}
