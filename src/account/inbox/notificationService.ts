import type { InboxNotification, MessageId, PublicInboxMessage } from '@/core/appSlice'
import { toAnswer } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService } from '@/core/gateway/httpService'
import {
  refine,
  anything,
  either,
  fits,
  number,
  optional,
  record,
  validItemsOf,
  text,
  nonBlankText,
  type Shape,
} from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'

const { getNotifications, getPublicInboxMsgById, common } = API_PATHS.mobile

const messageTexts = { bodyInAppEn: optional(text), bodyInAppTc: optional(text) }
const inbox = validItemsOf(record<InboxNotification>({ id: either(number, nonBlankText), ...messageTexts }))

/** Accepts a message that has at least one of `parts`, whatever else is missing. */
const withAnyOf = <PopUpMessage extends object>(shape: Shape<PopUpMessage>, ...parts: (keyof PopUpMessage)[]) =>
  refine(shape, message => parts.some(part => fits(nonBlankText, message[part])))
const message = withAnyOf(
  record<Omit<InboxNotification, 'id'>>(messageTexts),
  'titleInAppEn',
  'titleInAppTc',
  'bodyInAppEn',
  'bodyInAppTc',
)
const publicMessage = withAnyOf(
  record<Omit<PublicInboxMessage, 'id'>>({ linkEn: optional(text), linkTc: optional(text) }),
  'titleEn',
  'titleTc',
  'contentEn',
  'contentTc',
  'imageEnDataUrl',
  'imageTcDataUrl',
)

/** Returns the requests for the inbox and for push messages. */
export const NotificationService = () => ({
  getNotifications: (token: string) => toAnswer(HttpService().get(getNotifications, {}, token), inbox),
  getNotificationById: (token: string, id: MessageId) =>
    toAnswer(HttpService().get(fillPath(`${getNotifications}/{id}`, { id }), {}, token), message, 'data'),
  /** Returns a message of the older kind. Needs no login. */
  getSingleNotification: (messageId: MessageId) =>
    toAnswer(HttpService().post(getPublicInboxMsgById, { messageId }), publicMessage, 'data'),
  /** Sets the language of push messages to the app's language. */
  async updateNotificationLang() {
    const { uuid: deviceId } = await DeviceInfoService().getDeviceInfo()
    return toAnswer(HttpService().patch(common.updateNotificationLang, { deviceId }), anything)
  },
  /** Reports to the lender that a push message was tapped. */
  updateNotificationClickCount: (id: MessageId) =>
    toAnswer(
      HttpService().patch(
        fillPath(`${common.updateNotificationClickCount}/{id}`, { id }),
        { isClicked: true },
        { silent: true },
      ),
      anything,
    ),
})
