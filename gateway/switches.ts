import { type Static, Type } from '@sinclair/typebox'
import type { IncomingHttpHeaders } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { deviceOf, exactly, type Gateway, refused } from './kit'
import { Settings } from './lender'
import { type Part, PROTECTED_FILE } from './uploads'

/** Makes a call end otherwise than it would. What a switch leaves out stays as it is. */
export const Switch = exactly({
  /** The path without its query. A "*" at the end stands for the rest. */
  path: Type.String({ pattern: '^/' }),
  method: Type.Optional(Type.String({ pattern: '^[A-Z]+$' })),
  /** Only for calls of this device. Those that don't name theirs are not touched. */
  device: Type.Optional(Type.String()),
  /** Only for the next so many calls. */
  times: Type.Optional(Type.Integer({ minimum: 1 })),
  /** Milliseconds to wait before the answer. */
  delay: Type.Optional(Type.Integer({ minimum: 0 })),
  status: Type.Optional(Type.Integer({ minimum: 200, maximum: 599 })),
  headers: Type.Optional(Type.Record(Type.String(), Type.String())),
  /** The whole body. A text goes out as it is, '' is an empty body, anything else is sent as JSON. */
  body: Type.Optional(Type.Unknown()),
  /** "silence" never answers, "hangUp" breaks the connection off. */
  answer: Type.Optional(Type.Union([Type.Literal('silence'), Type.Literal('hangUp')])),
})
export type Switch = Static<typeof Switch>

/** Bodies that switches often need. */
export const BODIES = {
  notJson: '<html><body><h1>Bad Gateway</h1></body></html>',
  accessDenied: '<html><body><h1>Access Denied</h1></body></html>',
  protectedFile: refused(400, PROTECTED_FILE),
}

/** A call as it arrived, and the status it was answered with. */
export type Call = {
  time: string
  device?: string
  method: string
  path: string
  query: unknown
  headers: IncomingHttpHeaders
  body?: unknown
  /** The parts of a multipart body, in their order. */
  parts?: Part[]
  status?: number
}

const MOST_CALLS_KEPT = 5000

const pathOf = (url: string) => {
  const path = url.split('?')[0] ?? url
  try {
    return decodeURIComponent(path)
  } catch {
    return path
  }
}

/** What tests need and people never see: a memory of all calls, and a hand on every answer. */
export function testSwitches(gateway: Gateway) {
  const { lender } = gateway
  const isForTests = (url: string) => url.startsWith('/test/')

  gateway.decorateRequest('call')
  gateway.addHook('onRequest', async request => {
    const { method, url, query, headers } = request
    request.call = {
      time: new Date().toISOString(),
      device: deviceOf(request),
      method,
      path: pathOf(url),
      query,
      headers,
    }
    if (isForTests(url)) return
    lender.calls.push(request.call)
    if (lender.calls.length > MOST_CALLS_KEPT) lender.calls.shift()
  })
  gateway.addHook('preValidation', async ({ call, body }) => {
    if (!call.parts) call.body = body
  })
  gateway.addHook('onResponse', async ({ call }, { statusCode }) => {
    call.status = statusCode
  })

  gateway.addHook('preHandler', async (request, reply) => {
    const { method, device, path } = request.call
    if (isForTests(path)) return
    const found = lender.switches.findLast(
      one =>
        (one.path.endsWith('*') ? path.startsWith(one.path.slice(0, -1)) : path === one.path) &&
        (one.method ?? method) === method &&
        (one.device ?? device) === device,
    )
    if (!found) return
    if (found.times && --found.times === 0) lender.switches.splice(lender.switches.indexOf(found), 1)

    if (found.delay) await wait(found.delay, undefined, { ref: false })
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

  gateway.post('/test/switches', { schema: { body: Switch } }, ({ body }) => {
    lender.switches.push({ ...body })
    return { switches: lender.switches.length }
  })

  const Device = exactly({ device: Type.Optional(Type.String()) })
  /** Without a device everything goes back to where it was. */
  gateway.delete('/test/switches', { schema: { querystring: Device } }, ({ query: { device } }) => {
    lender.switches = device ? lender.switches.filter(one => one.device !== device) : []
    if (device) lender.settings.delete(device)
    else lender.settings.clear()
    return { switches: lender.switches.length }
  })

  gateway.patch(
    '/test/settings',
    { schema: { querystring: Device, body: Type.Partial(Settings, { additionalProperties: false }) } },
    ({ query: { device = '' }, body }) => {
      lender.settings.set(device, { ...lender.settings.get(device), ...body })
      return lender.settingsOf(device)
    },
  )

  const Search = exactly({
    device: Type.Optional(Type.String()),
    method: Type.Optional(Type.String()),
    path: Type.Optional(Type.String()),
  })
  gateway.get('/test/calls', { schema: { querystring: Search } }, ({ query: { device, method, path } }) =>
    lender.calls.filter(
      call =>
        (device ?? call.device) === call.device &&
        (method ?? call.method) === call.method &&
        (path ?? call.path) === call.path,
    ),
  )
}

declare module 'fastify' {
  interface FastifyRequest {
    call: Call
  }
}
