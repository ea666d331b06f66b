/*
 * Offers a loan applicant further products, serves the gifts and card terms to choose from, and
 * checks the final choice. Eligibility comes from the lender's drafts and people. One route hands
 * out a token, which the gift and term lists then require in a header of its own. Those lists
 * contain absolute links to the picture and document routes, which answer without the token. A
 * choice is accepted only for an application that the lender already has. The routes share no
 * state except the lender, to which they add only the tokens.
 */
import { type TProperties, Type } from '@sinclair/typebox'
import type { FastifyReply, FastifyRequest } from 'fastify'
import { randomUUID } from 'node:crypto'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { CrossSellTerm, WelcomeGift } from '@/referral/crossSell/crossSellSlice'
import { CARD_TERMS } from './content/cardTerms'
import { drawGift, GIFTS } from './content/gifts'
import { customerId } from './customers'
import { createDocumentPdf } from './drawing/documentPdf'
import { toPng } from './drawing/png'
import { getOwnEntry, strictObject, successReply, type Gateway, jsonPart, getOrigin, refusalReply } from './apiFormat'

const LOAN = '08'
const CARD = '88'
/**
 * Stands in `welcomeGift` for taking no gift. It is accepted without a lookup in `GIFTS`.
 */
const NO_GIFT = '11'
const TOKEN_LIFETIME_MS = 15 * 60_000

const text = Type.String()
/**
 * The value may be null, but the field itself must be present, because a union with null doesn't
 * make a TypeBox property optional.
 */
const nullable = <Field extends typeof text | ReturnType<typeof Type.Boolean>>(field: Field) =>
  Type.Union([field, Type.Null()])

/**
 * The gift and collection fields are optional because only a card needs them. The schema doesn't
 * express that dependency, so the handler checks it. An empty or repeated list of products fails
 * in the schema already.
 */
const choice = {
  primaryReferenceNo: text,
  crossSellProduct: Type.Array(Type.Union([Type.Literal(LOAN), Type.Literal(CARD)]), {
    minItems: 1,
    uniqueItems: true,
  }),
  welcomeGift: Type.Optional(text),
  welcomeGiftName: Type.Optional(text),
  promoCode: Type.Optional(text),
  cardCollectMethod: Type.Optional(Type.Union([Type.Literal('MAIL'), Type.Literal('BRANCH')])),
  cardCollectBranch: Type.Optional(text),
}

/** Does the same as `jsonRequest`, for requests without an `Accept-Language` header. */
const crossSellRequest = <Fields extends TProperties>(fields: Fields) => ({
  headers: Type.Object({ 'x-device-id': Type.String({ minLength: 1 }) }),
  body: jsonPart(fields),
})

/**
 * Route option `preHandler` for gifts and terms. Replies with HTTP 401 unless the request has a valid cross-sell token.
 */
async function requireCrossSellToken({ lender, headers }: FastifyRequest, reply: FastifyReply) {
  const token = String(headers['cc-authorization'] ?? '').replace(/^Bearer /, '')
  const since = lender.crossSellTokens.get(token)
  // The map holds the time of issue, so 0 would be a valid entry and only `undefined` means an
  // unknown token. A token issued at 0 works until 899,999 ms and is refused from 900,000 ms on.
  if (since === undefined || lender.now() >= since + TOKEN_LIFETIME_MS) {
    // Returning the reply from an async hook tells Fastify that the request is answered, so the
    // route's handler doesn't run.
    return reply.code(401).send({ message: 'Token expired' })
  }
}

/**
 * Adds the routes that offer applicants more products with their loan: a revolving loan, and a credit card with a
 * welcome gift.
 */
export function addCrossSellRoutes(gateway: Gateway) {
  /** Offers products only to the applicant of this form. A customer with a revolving loan gets no second one. */
  gateway.post(
    '/ovfmobilegateway/api/v2/application/getCrossSellProductInfo',
    { schema: crossSellRequest({ formId: text, customerId }) },
    ({ lender, body }) => {
      // An unknown form gives `undefined`, which can't equal the validated identity card number.
      // The result is an empty list of products, not an error.
      const isKnown = lender.drafts.get(body.formId)?.record.customerId === body.customerId
      // An applicant needn't be a customer yet, so this may find nobody. A known applicant with no
      // accounts is offered both products, and one with at least one account only the card.
      const holder = lender.people.find(person => person.customerId === body.customerId)
      return successReply({
        eligibleProducts: isKnown ? (holder?.accounts.length ? [CARD] : [LOAN, CARD]) : [],
        ccPromoCodeEnabled: true,
        ccWelcomeGiftEnabled: true,
      })
    },
  )

  gateway.post('/ovfmobilegateway/api/crossSell/token', { schema: crossSellRequest({}) }, ({ lender }) => {
    const accessToken = randomUUID()
    lender.crossSellTokens.set(accessToken, lender.now())
    return { accessToken }
  })

  const locale = Type.Union([Type.Literal('ZH-HK'), Type.Literal('EN')])
  gateway.post(
    '/ovfmobilegateway/api/crossSell/welcome-gifts',
    {
      schema: crossSellRequest({
        customerId,
        promotionCode: Type.Optional(text),
        applicationTypeCode: Type.Literal('PLATINUM_CARD'),
        locale,
      }),
      preHandler: requireCrossSellToken,
    },
    (request, reply): WelcomeGift[] | FastifyReply => {
      const { promotionCode, locale } = request.body
      const language = locale === 'EN' ? 'en' : 'tc'
      // Lets applicants type the code in lower case. Codes in `GIFTS` must therefore be in upper
      // case, or they can't match.
      const code = promotionCode?.toUpperCase()
      // The first condition matters when no code was sent: `undefined` would equal the missing
      // code of the general gifts, and they would be listed twice.
      const own = Object.entries(GIFTS).filter(([, gift]) => gift.code && gift.code === code)
      // An empty code counts as no code and leads to the general gifts. Only a code that matches
      // no gift is refused.
      if (code && !own.length) return reply.code(400).send({ message: 'Promotion code is invalid or expired' })
      // Gifts unlocked by the code come first, followed by those that need none.
      const gifts = [...own, ...Object.entries(GIFTS).filter(([, gift]) => !gift.code)]
      return gifts.map(([id, { name, type, description, disclaimer }]) => ({
        id,
        giftName: name[language],
        giftType: type,
        image: `${getOrigin(request)}/gifts/${id}.png`,
        description: description?.[language],
        disclaimer: disclaimer?.[language],
      }))
    },
  )
  gateway.get(
    '/gifts/:id.png',
    { schema: { params: strictObject({ id: text }) } },
    async ({ params: { id } }, reply) => {
      const gift = getOwnEntry(GIFTS, id)
      return gift ? reply.type('image/png').send(await toPng(drawGift(gift))) : reply.callNotFound()
    },
  )

  // Keeps the terms whose type equals `wanted`. Without `wanted`, those are the terms that have no
  // type, not all terms.
  const listTerms = (request: FastifyRequest, wanted?: string): CrossSellTerm[] =>
    Object.entries(CARD_TERMS).flatMap(([id, { order, type, isPicture, en, tc }]) => {
      if (type !== wanted) return []
      const [mimeType, ending] = isPicture ? ['image/png', 'png'] : ['application/pdf', 'pdf']
      // Must fit the route `/card-terms/:language/:file` below. A picture with the id `fees` gets
      // a path ending in `/card-terms/en/fees.png`. The path uses `en` and `tc`, while the reply
      // names the locales `EN` and `ZH-HK`.
      const fileIn = (language: string) => `${getOrigin(request)}/card-terms/${language}/${id}.${ending}`
      return {
        id,
        displayOrder: order,
        tncNameEn: en.title,
        tncNameTc: tc.title,
        translations: [
          { locale: 'EN', mimeType, filePath: fileIn('en') },
          { locale: 'ZH-HK', mimeType, filePath: fileIn('tc') },
        ],
      }
    })
  gateway.post(
    '/ovfmobilegateway/api/crossSell/terms',
    { schema: crossSellRequest({ customerId }), preHandler: requireCrossSellToken },
    request => listTerms(request),
  )
  gateway.post(
    '/ovfmobilegateway/api/crossSell/terms/:type',
    {
      schema: { ...crossSellRequest({ customerId }), params: strictObject({ type: text }) },
      preHandler: requireCrossSellToken,
    },
    request => listTerms(request, request.params.type),
  )

  const Language = Type.Union([Type.Literal('en'), Type.Literal('tc')])
  gateway.get(
    '/card-terms/:language/:file',
    { schema: { params: strictObject({ language: Language, file: text }) } },
    async ({ params: { language, file } }, reply) => {
      // Undoes the ending that `listTerms` added, so `fees.pdf` becomes `fees`. The ending doesn't
      // select the format of the reply: `isPicture` does.
      const term = getOwnEntry(CARD_TERMS, file.replace(/\.(pdf|png)$/, ''))
      if (!term) return reply.callNotFound()
      if (term.isPicture) {
        // The schema admits only `en` and `tc`, so the path leads to one of two pictures. It
        // doesn't depend on the id, so all terms that are pictures share them.
        return reply.type('image/png').send(await readFile(join(__dirname, `content/leaflets/${language}.png`)))
      }
      const { title, html } = term[language]
      return reply.type('application/pdf').send(await createDocumentPdf(language, title, html))
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/v2/application/saveCrossSellProductInfo',
    { schema: crossSellRequest(choice) },
    ({ lender, body }) => {
      if (!lender.applications.has(body.primaryReferenceNo)) return refusalReply(404, 'UNKNOWN_APPLICATION')
      if (body.crossSellProduct.includes(CARD)) {
        const hasGift = body.welcomeGift === NO_GIFT || !!getOwnEntry(GIFTS, body.welcomeGift ?? '')
        // `MAIL` is enough by itself, but `BRANCH` also needs a branch. Without any method this is
        // false, and the card is refused.
        const hasAddress = body.cardCollectMethod === 'BRANCH' ? !!body.cardCollectBranch : !!body.cardCollectMethod
        if (!hasGift || !hasAddress) return refusalReply(400, 'INCOMPLETE_CHOICE')
      }
      return successReply({ resultStatus: '0' })
    },
  )

  /** The app reports which products the applicant was offered and skipped. */
  gateway.post(
    '/ovfmobilegateway/api/crossSell/syncBundleInfo',
    {
      schema: crossSellRequest({
        primaryRefNo: text,
        creditCardRefNo: nullable(text),
        creditCardOptEnable: nullable(Type.Boolean()),
        revolvingLoanRefNo: nullable(text),
        revolvingLoanEnable: nullable(Type.Boolean()),
      }),
    },
    () => successReply(null),
  )
}
