import { Type } from '@sinclair/typebox'
import type { FastifyRequest } from 'fastify'
import { decodeToken, getToken } from './sessions'
import { strictObject, type Gateway } from './apiFormat'
import { type Lender, newLender } from './lender'

/** With more phones, the lender of the phone that has been silent longest is deleted. */
const MAX_PHONES = 100

/**
 * Creates `gateway.lender`, a simulated lender, and sets `request.lender`, the lender that answers a request. If
 * `isShared` is true, this is always `gateway.lender`. Otherwise each phone has its own lender, and only requests
 * without a device id get `gateway.lender`.
 *
 * Also adds `/test/join`, with which a phone can use the lender of another phone. Replies have the time of the lender's
 * clock as their `Date`.
 */
export function addLenderPerPhone(gateway: Gateway, isShared: boolean) {
  /** By device id. The lender that was used last is last. */
  const lenders = new Map<string, Lender>()

  function lenderOf(phone: string) {
    if (isShared || !phone) return gateway.lender
    const lender = lenders.get(phone) ?? newLender()
    lenders.delete(phone)
    lenders.set(phone, lender)
    const [silent = ''] = lenders.keys()
    if (lenders.size > MAX_PHONES) lenders.delete(silent)
    return lender
  }

  gateway.decorate('lender', newLender())
  gateway.decorateRequest('phone', '')
  gateway.decorateRequest('lender')
  gateway.addHook('preValidation', async request => {
    request.phone = getPhoneId(request)
    request.lender = lenderOf(request.phone)
  })
  gateway.addHook('onSend', async ({ lender }, reply) => {
    if (lender) reply.header('Date', new Date(lender.now()).toUTCString())
  })

  /** For tests: lets the calling phone use the lender of another phone. */
  gateway.post(
    '/test/join',
    { schema: { body: strictObject({ phone: Type.String({ minLength: 1 }) }) } },
    ({ phone, body }) => {
      lenders.set(phone, lenderOf(body.phone))
      return { phones: [...lenders].filter(([, lender]) => lender === lenders.get(phone)).map(([name]) => name) }
    },
  )
}

/**
 * Returns the device id of a request, or an empty text. It is in the header, the query, the body or the session token.
 */
function getPhoneId(request: FastifyRequest) {
  const named = [
    request.headers['x-device-id'],
    (request.query as { phone?: unknown }).phone,
    (request.body as { uuid?: unknown } | undefined)?.uuid,
    decodeToken(getToken(request))?.phone,
  ]
  return named.find(name => typeof name === 'string') ?? ''
}

declare module 'fastify' {
  interface FastifyInstance {
    /** The lender for requests without a device id, or for all if `isShared` is true. */
    lender: Lender
  }
  interface FastifyRequest {
    /** The device id, or an empty text. */
    phone: string
    lender: Lender
  }
}
