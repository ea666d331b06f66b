/*
 * Serves an inbox that is put together from three sources: a repayment reminder for the logged-in
 * person, the messages stored with the lender, and the public messages that are the same for
 * everyone. The reminder is made anew for each request from the person and the lender's clock, so
 * it is stored nowhere here. Only the stored messages can change: the click route counts on the
 * same objects that the list and the single-message route read.
 */
import { Type } from '@sinclair/typebox'
import type { FastifyRequest } from 'fastify'
import { findLoggedInPerson } from './sessions'
import { BANNERS } from './content/banners'
import { type createInboxMessages, PUBLIC_MESSAGES, createRepaymentReminder } from './content/notifications'
import { drawBanner } from './drawing/banner'
import { toPng } from './drawing/png'
import { successReply, type Gateway, jsonRequest, getOrigin, bodilessRequest, refusalReply } from './apiFormat'
import type { Lender } from './lender'

/** Adds the routes of the message inbox, and the one that sets the language of push messages. */
export function addNotificationRoutes(gateway: Gateway) {
  const params = Type.Object({ id: Type.String() })
  // Searches the stored messages only. The id of a reminder or a public message is unknown here,
  // so the click route answers it with 404.
  const find = ({ notifications }: Lender, wanted: string) => notifications.find(({ id }) => id === wanted)

  function getReminder(request: FastifyRequest) {
    const person = findLoggedInPerson(request)
    return person && createRepaymentReminder(person, request.lender.now())
  }

  // `[x ?? []].flat()` gives one element if there is a reminder and none if there isn't, for
  // example when nobody is logged in. Withdrawn messages stay in this list without a mark, and
  // only opening one tells the app. Public messages are renamed to the field names of the others.
  gateway.get('/ovfmobilegateway/api/common/notifications', { schema: bodilessRequest }, request =>
    successReply([
      ...[getReminder(request) ?? []].flat(),
      ...request.lender.notifications.map(toMessage),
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
    { schema: { ...bodilessRequest, params } },
    (request, reply) => {
      const { id } = request.params
      const reminder = getReminder(request)
      // The reminder has to be compared here because `find` doesn't know it. Without a reminder,
      // the right side is undefined and equals no id.
      if (id === reminder?.id) return successReply(reminder)
      const found = find(request.lender, id)
      if (!found) return reply.code(404).send(refusalReply(404, 'UNKNOWN_NOTIFICATION'))
      return found.isWithdrawn ? refusalReply(410, 'WITHDRAWN') : successReply(toMessage(found))
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/common/getPublicInboxMsgById',
    { schema: jsonRequest({ messageId: Type.String() }) },
    async (request, reply) => {
      const message = PUBLIC_MESSAGES.find(({ id }) => id === request.body.messageId)
      const banner = message && BANNERS[message.banner]
      if (!banner) return reply.code(404).send(refusalReply(404, 'UNKNOWN_NOTIFICATION'))
      // `banner` and `page` are taken out so that the reply doesn't contain them. The app gets the
      // drawn pictures and full links in their place.
      const { banner: _banner, page, ...texts } = message
      const pictureIn = async (language: 'en' | 'tc') =>
        `data:image/png;base64,${(await toPng(drawBanner(banner, language, 244))).toString('base64')}`
      // No slash is added between the language and `page`, so `page` must begin with one.
      const linkIn = (language: 'en' | 'tc') => `${getOrigin(request)}/website/${language}${page}`
      return successReply({
        ...texts,
        imageEnDataUrl: await pictureIn('en'),
        imageTcDataUrl: await pictureIn('tc'),
        linkEn: linkIn('en'),
        linkTc: linkIn('tc'),
      })
    },
  )

  /** Sets the language of this device's push messages to that of the request. */
  gateway.patch(
    '/ovfmobilegateway/api/common/notifications/language',
    { schema: jsonRequest({ deviceId: Type.String({ minLength: 1 }) }) },
    ({ lender, body: { deviceId, language } }) => {
      lender.pushLanguages.set(deviceId, language)
      return successReply(true)
    },
  )
  // Fastify prefers a fixed path to a parameter, so a PATCH to `notifications/language` reaches
  // the route above and is never taken for an id. `isClicked` can only be true: a click can't be
  // taken back, and a repeated request counts again.
  gateway.patch(
    '/ovfmobilegateway/api/common/notifications/:id',
    { schema: { ...jsonRequest({ isClicked: Type.Literal(true) }), params } },
    ({ lender, params: { id } }, reply) => {
      const notification = find(lender, id)
      if (!notification) return reply.code(404).send(refusalReply(404, 'UNKNOWN_NOTIFICATION'))
      notification.clicks++
      return successReply(true)
    },
  )
}

type Notification = ReturnType<typeof createInboxMessages>[number]
/**
 * Leaves out the lender's own records, the clicks and the withdrawal. The rest is a new object, so
 * the stored message keeps both.
 */
const toMessage = ({ clicks: _clicks, isWithdrawn: _isWithdrawn, ...message }: Notification) => message
