import type { InboxNotification, MessageId, PublicInboxMessage } from '@/core/appSlice'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { captureErrorWithExtraData, HttpService } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'

const { getNotifications, getPublicInboxMsgById, common } = API_PATHS.mobile

/** Gives nothing when the call fails. The client tells the user why. */
async function attempt<Answer>(call: () => Promise<Answer>) {
  try {
    return await call()
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

/** The lender's messages. None of these calls throws. */
export const NotificationService = () => ({
  getNotifications: (token: string) =>
    attempt(async () => (await HttpService().get<InboxNotification[]>(getNotifications, {}, token)).data),
  getNotificationById: (token: string, id: MessageId) =>
    attempt(async () => {
      const path = fillPath(`${getNotifications}/{id}`, { id })
      return (await HttpService().get<InboxNotification | null>(path, {}, token)).data
    }),
  /** A message of the older kind. Anybody may read these. */
  getSingleNotification: (messageId: MessageId) =>
    attempt(async () => {
      const path = getPublicInboxMsgById
      return (await HttpService().post<Omit<PublicInboxMessage, 'id'> | null>(path, { messageId })).data
    }),
  /** From now on the device gets its push messages in the language of the app. */
  updateNotificationLang: () =>
    attempt(async () => {
      const { uuid: deviceId } = await DeviceInfoService().getDeviceInfo()
      return HttpService().patch(common.updateNotificationLang, { deviceId })
    }),
  updateNotificationClickCount: (id: MessageId) =>
    attempt(() => {
      const path = fillPath(`${common.updateNotificationClickCount}/{id}`, { id })
      return HttpService().patch(path, { isClicked: true }, { silent: true })
    }),
})
