import type { InboxNotification, MessageId, PublicInboxMessage } from '@/core/appSlice'
import { answerTo } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService } from '@/core/gateway/httpService'
import { anything, either, number, optional, record, rowsOf, text, words } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'

const { getNotifications, getPublicInboxMsgById, common } = API_PATHS.mobile

const messageTexts = { bodyInAppEn: optional(text), bodyInAppTc: optional(text) }
const message = record<Omit<InboxNotification, 'id'>>(messageTexts)
const inbox = rowsOf(record<InboxNotification>({ id: either(number, words), ...messageTexts }))
const publicMessage = record<Omit<PublicInboxMessage, 'id'>>({ linkEn: optional(text), linkTc: optional(text) })

/** The lender's messages. */
export const NotificationService = () => ({
  getNotifications: (token: string) => answerTo(HttpService().get(getNotifications, {}, token), inbox),
  getNotificationById: (token: string, id: MessageId) =>
    answerTo(HttpService().get(fillPath(`${getNotifications}/{id}`, { id }), {}, token), message),
  /** A message of the older kind. Anybody may read these. */
  getSingleNotification: (messageId: MessageId) =>
    answerTo(HttpService().post(getPublicInboxMsgById, { messageId }), publicMessage),
  /** Asks for push messages in the language of the app. */
  async updateNotificationLang() {
    const { uuid: deviceId } = await DeviceInfoService().getDeviceInfo()
    return answerTo(HttpService().patch(common.updateNotificationLang, { deviceId }), anything)
  },
  updateNotificationClickCount: (id: MessageId) =>
    answerTo(
      HttpService().patch(
        fillPath(`${common.updateNotificationClickCount}/{id}`, { id }),
        { isClicked: true },
        { silent: true },
      ),
      anything,
    ),
})
