import { type Static, Type } from '@sinclair/typebox'
import type { IncomingHttpHeaders } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { strictObject, type Gateway, refusalReply } from './kit'
import { Settings, usualSettings } from './settings'
import { type MultipartPart, PROTECTED_FILE_ERROR } from './uploads'

/** Makes a call end otherwise than it would. What a switch leaves out stays as it is. */
export const Switch = strictObject({
  /** The path without its query. A "*" at the end stands for the rest. */
  path: Type.String({ pattern: '^/' }),
  method: Type.Optional(Type.String({ pattern: '^[A-Z]+$' })),
  /** Only for the next so many calls. */
  times: Type.Optional(Type.Integer({ minimum: 1 })),
  /** Milliseconds to wait before the answer. */
  delay: Type.Optional(Type.Integer({ minimum: 0 })),
  /** There is no answer until this is taken back. */
  held: Type.Optional(Type.Boolean()),
  status: Type.Optional(Type.Integer({ minimum: 200, maximum: 599 })),
  headers: Type.Optional(Type.Record(Type.String(), Type.String())),
  /** The whole body. A text goes out as it is, '' is an empty body, anything else is sent as JSON. */
  body: Type.Optional(Type.Unknown()),
  /**
   * "silence" never answers, "hangUp" breaks the connection off. "lost" does what was asked, and the answer doesn't get
   * through: somebody on the way sends a page of their own.
   */
  answer: Type.Optional(Type.Union([Type.Literal('silence'), Type.Literal('hangUp'), Type.Literal('lost')])),
})
export type Switch = Static<typeof Switch>

/** Bodies that switches often need. */
export const BODIES = {
  notJson: '<html><body><h1>Bad Gateway</h1></body></html>',
  accessDenied: '<html><body><h1>Access Denied</h1></body></html>',
  protectedFile: refusalReply(400, PROTECTED_FILE_ERROR),
}

/** A call as it arrived, and the status it was answered with. */
export type Call = {
  time: string
  phone: string
  method: string
  path: string
  query: unknown
  headers: IncomingHttpHeaders
  body?: unknown
  /** The parts of a multipart body, in their order. */
  parts?: MultipartPart[]
  status?: number
  isAnswerLost?: boolean
}

/** On a slow line each call and each answer takes up to so many milliseconds, as chance has it. */
const MAX_DELAY_MS = Number(process.env.GATEWAY_LATE ?? 0)
const delayRandomly = () => wait(Math.random() ** 2 * MAX_DELAY_MS, undefined, { ref: false })

const MAX_LOGGED_CALLS = 1000
/** How often a held answer looks whether it may go. */
const HELD_POLL_MS = 5

const getDecodedPath = (url: string) => {
  const path = url.split('?')[0] ?? url
  try {
    return decodeURIComponent(path)
  } catch {
    return path
  }
}

/** What tests need and people never see: a memory of all calls, and a hand on every answer. */
export function addTestControls(gateway: Gateway) {
  const isForTests = (url: string) => url.startsWith('/test/')

  gateway.decorateRequest('call')
  gateway.addHook('onRequest', async request => {
    const { method, url, query, headers } = request
    request.call = {
      time: new Date().toISOString(),
      phone: '',
      method,
      path: getDecodedPath(url),
      query,
      headers,
    }
    if (MAX_DELAY_MS && !isForTests(request.call.path)) await delayRandomly()
  })
  gateway.addHook('preValidation', async ({ lender, phone, call, body }) => {
    Object.assign(call, { phone, body })
    if (isForTests(call.path)) return
    lender.calls.push(call)
    if (lender.calls.length > MAX_LOGGED_CALLS) lender.calls.shift()
  })
  gateway.addHook('onResponse', async ({ call }, { statusCode }) => {
    call.status = statusCode
  })

  gateway.addHook('preHandler', async (request, reply) => {
    const { lender, call } = request
    const { method, path } = call
    if (isForTests(path)) return
    const found = lender.switches.findLast(
      one =>
        (one.path.endsWith('*') ? path.startsWith(one.path.slice(0, -1)) : path === one.path) &&
        (one.method ?? method) === method,
    )
    if (!found) return
    if (found.times && --found.times === 0) lender.switches.splice(lender.switches.indexOf(found), 1)

    if (found.delay) await wait(found.delay, undefined, { ref: false })
    while (found.held) await wait(HELD_POLL_MS, undefined, { ref: false })
    if (found.answer === 'lost') {
      call.isAnswerLost = true
      return
    }
    if (found.answer) {
      reply.hijack()
      if (found.answer === 'hangUp') request.raw.socket.destroy()
      return
    }
    if (found.headers) reply.headers(found.headers)
    if (found.body === undefined && !found.status) return
    const { status = 200, body = { status: { status } } } = found
    reply.code(status)
    return typeof body === 'string' ? reply.type('text/html').send(body) : reply.send(body)
  })

  gateway.addHook('onSend', async ({ call }, reply, payload) => {
    if (MAX_DELAY_MS && !isForTests(call.path)) await delayRandomly()
    if (!call.isAnswerLost) return payload
    reply.code(502).type('text/html').removeHeader('content-length')
    return BODIES.notJson
  })

  gateway.post('/test/switches', { schema: { body: Switch } }, ({ lender, body }) => {
    lender.switches.push({ ...body })
    return { switches: lender.switches.length }
  })

  /** All is as it was before, but for people and what they did. */
  gateway.delete('/test/switches', ({ lender }) => {
    for (const one of lender.switches) one.held = false
    Object.assign(lender, { switches: [], settings: usualSettings })
    return {}
  })
  gateway.patch(
    '/test/settings',
    { schema: { body: Type.Partial(Settings, { additionalProperties: false }) } },
    ({ lender, body }) => {
      lender.change(body)
      return lender.settings
    },
  )
  /** Time passes, in seconds: codes expire, and officers look at applications. */
  gateway.post('/test/clock', { schema: { body: strictObject({ skip: Type.Number({ minimum: 0 }) }) } }, request => {
    request.lender.skip(request.body.skip * 1000)
    return {}
  })

  const Search = strictObject({ method: Type.Optional(Type.String()), path: Type.Optional(Type.String()) })
  gateway.get('/test/calls', { schema: { querystring: Search } }, ({ lender, query: { method, path } }) =>
    lender.calls.filter(call => (method ?? call.method) === call.method && (path ?? call.path) === call.path),
  )
}

declare module 'fastify' {
  interface FastifyRequest {
    call: Call
  }
}
