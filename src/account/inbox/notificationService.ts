import type { InboxNotification, MessageId, PublicInboxMessage } from '@/core/appSlice'
import { answerTo } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService } from '@/core/gateway/httpService'
import { also, anything, either, fits, number, optional, record, rowsOf, text, words, type Shape } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'

const { getNotifications, getPublicInboxMsgById, common } = API_PATHS.mobile

const messageTexts = { bodyInAppEn: optional(text), bodyInAppTc: optional(text) }
const inbox = rowsOf(record<InboxNotification>({ id: either(number, words), ...messageTexts }))

/** A message is there as soon as it has something to show, whatever stands around it. */
const showing = <Message extends object>(shape: Shape<Message>, ...parts: (keyof Message)[]) =>
  also(shape, message => parts.some(part => fits(words, message[part])))
const message = showing(
  record<Omit<InboxNotification, 'id'>>(messageTexts),
  'titleInAppEn',
  'titleInAppTc',
  'bodyInAppEn',
  'bodyInAppTc',
)
const publicMessage = showing(
  record<Omit<PublicInboxMessage, 'id'>>({ linkEn: optional(text), linkTc: optional(text) }),
  'titleEn',
  'titleTc',
  'contentEn',
  'contentTc',
  'imageEnDataUrl',
  'imageTcDataUrl',
)

/** The lender's messages. */
export const NotificationService = () => ({
  getNotifications: (token: string) => answerTo(HttpService().get(getNotifications, {}, token), inbox),
  getNotificationById: (token: string, id: MessageId) =>
    answerTo(HttpService().get(fillPath(`${getNotifications}/{id}`, { id }), {}, token), message, 'data'),
  /** A message of the older kind. Anybody may read these. */
  getSingleNotification: (messageId: MessageId) =>
    answerTo(HttpService().post(getPublicInboxMsgById, { messageId }), publicMessage, 'data'),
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
