import { Type } from '@sinclair/typebox'
import type { FastifyRequest } from 'fastify'
import { decodeToken, getToken } from './accounts'
import { strictObject, type Gateway } from './kit'
import { type Lender, newLender } from './lender'

/** Those that have been silent for longest are forgotten. */
const MAX_PHONES = 100

/** Gives each phone a lender of its own, so that people and journeys don't disturb each other. */
export function addLenderPerPhone(gateway: Gateway, isShared: boolean) {
  /** By phone, the one that called last at the end. */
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

  /** From now on the phone that calls shares the lender of that other one. */
  gateway.post(
    '/test/join',
    { schema: { body: strictObject({ phone: Type.String({ minLength: 1 }) }) } },
    ({ phone, body }) => {
      lenders.set(phone, lenderOf(body.phone))
      return { phones: [...lenders].filter(([, lender]) => lender === lenders.get(phone)).map(([name]) => name) }
    },
  )
}

/** Most calls name their phone in a header, downloads in their body or by their token, and pictures not at all. */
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
    /** The lender of calls that name no phone. Unit tests have one phone, and then it is everybody's. */
    lender: Lender
  }
  interface FastifyRequest {
    phone: string
    lender: Lender
  }
}
