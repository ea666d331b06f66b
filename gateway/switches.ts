import { type Static, Type } from '@sinclair/typebox'
import type { IncomingHttpHeaders } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { strictObject, type Gateway, refusalReply } from './apiFormat'
import { Settings, defaultSettings } from './settings'
import { type MultipartPart, PROTECTED_FILE_ERROR } from './uploads'

/**
 * A change to the replies that the app gets, which a test switches on. Without `status`, `body` or `answer`, matching
 * requests are processed as usual. If several switches match, only the latest applies.
 */
export const Switch = strictObject({
  /** The path without its query. A "*" at the end matches any rest. */
  path: Type.String({ pattern: '^/' }),
  method: Type.Optional(Type.String({ pattern: '^[A-Z]+$' })),
  /** Applies to this many requests only. */
  times: Type.Optional(Type.Integer({ minimum: 1 })),
  /** Milliseconds to wait before the request is processed. */
  delay: Type.Optional(Type.Integer({ minimum: 0 })),
  /** Holds the requests back until this is set to false or all switches are removed. */
  held: Type.Optional(Type.Boolean()),
  status: Type.Optional(Type.Integer({ minimum: 200, maximum: 599 })),
  headers: Type.Optional(Type.Record(Type.String(), Type.String())),
  /** The whole body. Text is sent unchanged, everything else as JSON. */
  body: Type.Optional(Type.Unknown()),
  /**
   * `silence`: no reply. `hangUp`: the connection is closed. `lost`: the request is carried out, but the reply is
   * replaced by a proxy's error page.
   */
  answer: Type.Optional(Type.Union([Type.Literal('silence'), Type.Literal('hangUp'), Type.Literal('lost')])),
})
export type Switch = Static<typeof Switch>

/** Error bodies that tests often use. `notJson` is a proxy's page, `accessDenied` a firewall's. */
export const ERROR_BODIES = {
  notJson: '<html><body><h1>Bad Gateway</h1></body></html>',
  accessDenied: '<html><body><h1>Access Denied</h1></body></html>',
  protectedFile: refusalReply(400, PROTECTED_FILE_ERROR),
}

/** A logged request. `status` is the HTTP status of the reply. */
export type LoggedRequest = {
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

/** Simulates a slow connection: each request and each reply is delayed by up to this many milliseconds, at random. */
const MAX_DELAY_MS = Number(process.env.GATEWAY_LATE ?? 0)
const delayRandomly = () => wait(Math.random() ** 2 * MAX_DELAY_MS, undefined, { ref: false })

const MAX_LOGGED_CALLS = 1000
/** How often a request with `held` checks whether it may continue. */
const HELD_POLL_MS = 5

const getDecodedPath = (url: string) => {
  const path = url.split('?')[0] ?? url
  try {
    return decodeURIComponent(path)
  } catch {
    return path
  }
}

/**
 * Adds what tests need: a log of the requests, switches that change or delay replies (`Switch`), and `/test/…` routes
 * for the log, the switches, the settings and the clock. If `GATEWAY_LATE` is set, the app's requests and replies are
 * delayed at random.
 */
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
    return ERROR_BODIES.notJson
  })

  gateway.post('/test/switches', { schema: { body: Switch } }, ({ lender, body }) => {
    lender.switches.push({ ...body })
    return { switches: lender.switches.length }
  })

  /** Removes all switches and restores the settings. Customers and applications stay as they are. */
  gateway.delete('/test/switches', ({ lender }) => {
    for (const one of lender.switches) one.held = false
    Object.assign(lender, { switches: [], settings: defaultSettings })
    return {}
  })
  gateway.patch(
    '/test/settings',
    { schema: { body: Type.Partial(Settings, { additionalProperties: false }) } },
    ({ lender, body }) => {
      lender.changeSettings(body)
      return lender.settings
    },
  )
  /** Moves the clock forward by `skip` seconds, so that one-time passwords expire and applications are processed. */
  gateway.post('/test/clock', { schema: { body: strictObject({ skip: Type.Number({ minimum: 0 }) }) } }, request => {
    request.lender.advanceClock(request.body.skip * 1000)
    return {}
  })

  const Search = strictObject({ method: Type.Optional(Type.String()), path: Type.Optional(Type.String()) })
  gateway.get('/test/calls', { schema: { querystring: Search } }, ({ lender, query: { method, path } }) =>
    lender.calls.filter(call => (method ?? call.method) === call.method && (path ?? call.path) === call.path),
  )
}

declare module 'fastify' {
  interface FastifyRequest {
    call: LoggedRequest
  }
}
