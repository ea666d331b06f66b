import { Type } from '@sinclair/typebox'
import { BANNERS } from './content/banners'
import { PUBLIC_MESSAGES } from './content/notifications'
import { drawBanner } from './drawing/banner'
import { good, type Gateway, jsonCall, originOf, plainCall, refused } from './kit'
import type { Lender } from './lender'

/** The inbox. */
export function notificationCalls(gateway: Gateway) {
  const params = Type.Object({ id: Type.String() })
  const find = ({ notifications }: Lender, wanted: string) => notifications.find(({ id }) => id === wanted)

  gateway.get('/ovfmobilegateway/api/common/notifications', { schema: plainCall }, ({ lender }) =>
    good([
      ...lender.notifications.map(({ clicks: _clicks, ...notification }) => notification),
      ...PUBLIC_MESSAGES.map(({ id, titleEn, titleTc, contentEn, contentTc, sendDate }) => ({
        id,
        titleInAppEn: titleEn,
        titleInAppTc: titleTc,
        bodyInAppEn: contentEn,
        bodyInAppTc: contentTc,
        sendTimestamp: sendDate,
      })),
    ]),
  )
  gateway.get(
    '/ovfmobilegateway/api/common/notifications/:id',
    { schema: { ...plainCall, params } },
    ({ lender, params }, reply) => {
      const found = find(lender, params.id)
      if (!found) return reply.code(404).send(refused(404, 'UNKNOWN_NOTIFICATION'))
      const { clicks: _clicks, ...notification } = found
      return good(notification)
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/common/getPublicInboxMsgById',
    { schema: jsonCall({ messageId: Type.String() }) },
    (request, reply) => {
      const message = PUBLIC_MESSAGES.find(({ id }) => id === request.body.messageId)
      const banner = message && BANNERS[message.banner]
      if (!banner) return reply.code(404).send(refused(404, 'UNKNOWN_NOTIFICATION'))
      const { banner: _banner, page, ...texts } = message
      const pictureIn = (language: 'en' | 'tc') =>
        `data:image/svg+xml;base64,${Buffer.from(drawBanner(banner, language)).toString('base64')}`
      const linkIn = (language: 'en' | 'tc') => `${originOf(request)}/website/${language}${page}`
      return good({
        ...texts,
        imageEnDataUrl: pictureIn('en'),
        imageTcDataUrl: pictureIn('tc'),
        linkEn: linkIn('en'),
        linkTc: linkIn('tc'),
      })
    },
  )

  /** From now on this device gets its push messages in the language of the call. */
  gateway.patch(
    '/ovfmobilegateway/api/common/notifications/language',
    { schema: jsonCall({ deviceId: Type.String({ minLength: 1 }) }) },
    ({ lender, body: { deviceId, language } }) => {
      lender.pushLanguages.set(deviceId, language)
      return good(true)
    },
  )
  gateway.patch(
    '/ovfmobilegateway/api/common/notifications/:id',
    { schema: { ...jsonCall({ isClicked: Type.Literal(true) }), params } },
    ({ lender, params: { id } }, reply) => {
      const notification = find(lender, id)
      if (!notification) return reply.code(404).send(refused(404, 'UNKNOWN_NOTIFICATION'))
      notification.clicks++
      return good(true)
    },
  )
}
