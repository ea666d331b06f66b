import { Type } from '@sinclair/typebox'
import { strictObject, type Gateway } from './kit'

const texts = Type.Record(Type.String(), Type.String())

/** A push message as the app receives it. */
const PushMessage = strictObject({
  messageId: Type.Optional(Type.String()),
  from: Type.Optional(Type.String()),
  sentTime: Type.Optional(Type.Number()),
  notification: Type.Optional(
    strictObject({ title: Type.Optional(Type.String()), body: Type.Optional(Type.String()) }),
  ),
  data: Type.Optional(texts),
})

const CAPTCHA = `
const draw = () => {
  const isChinese = !!document.querySelector('script[src*="/recaptcha/api.js"][src*="hl=zh-HK"]')
  for (const widget of document.querySelectorAll('.g-recaptcha')) {
    const label = document.createElement('label')
    const box = document.createElement('input')
    box.type = 'checkbox'
    box.style = 'width: 26px; height: 26px; margin: 0 14px'
    label.style = 'display: flex; align-items: center; width: 304px; height: 78px; background: #f9f9f9; font: 16px sans-serif'
    label.append(box, isChinese ? '我不是機械人' : "I'm not a robot")
    widget.append(label)
    box.addEventListener('change', () => {
      box.disabled = true
      window[widget.dataset.callback]('local-response')
    })
  }
}
document.readyState === 'loading' ? addEventListener('DOMContentLoaded', draw) : draw()`

/** The services of others that the app calls, so that nothing leaves the machine. */
export function addThirdPartyRoutes(gateway: Gateway) {
  gateway.get('/remote-config', ({ lender }) => lender.settings.remoteConfig)

  /** Short links: their target stands in `data.deeplinkUrl`. */
  gateway.get(
    '/attribution/v1/tracking-links/:shortId',
    {
      schema: {
        params: strictObject({ shortId: Type.String() }),
        querystring: strictObject({ idType: Type.Literal('shortId') }),
        headers: Type.Object({ authorization: Type.String({ pattern: '^Bearer .' }) }),
      },
    },
    ({ lender, params: { shortId } }, reply) =>
      lender.shortLinks.has(shortId)
        ? { data: { deeplinkUrl: lender.shortLinks.get(shortId) } }
        : reply.code(404).send({ error: 'UNKNOWN_LINK' }),
  )
  gateway.put(
    '/test/short-links/:shortId',
    {
      schema: {
        params: strictObject({ shortId: Type.String() }),
        body: strictObject({ deeplinkUrl: Type.Optional(Type.String()) }),
      },
    },
    ({ lender, params: { shortId }, body: { deeplinkUrl } }) => {
      lender.shortLinks.set(shortId, deeplinkUrl)
      return { deeplinkUrl }
    },
  )

  /** Push messages, as a stream of events whose `data` is a message. A phone listens while its app runs. */
  gateway.get('/push-messages', ({ lender }, reply) => {
    const { raw } = reply.hijack()
    raw.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' }).write(': ready\n\n')
    raw.on('close', () => lender.pushStreams.delete(raw))
    lender.pushStreams.add(raw)
  })
  /** To all phones of this lender: those that have not subscribed to the topic in `from` leave it aside. */
  gateway.post('/test/push-messages', { schema: { body: PushMessage } }, ({ lender: { pushStreams }, body }) => {
    for (const stream of pushStreams) stream.write(`data: ${JSON.stringify(body)}\n\n`)
    return { receivers: pushStreams.size }
  })

  /** The captcha's script: a box to tick, and the page's own function hears of it. */
  gateway.get('/recaptcha/api.js', (_request, reply) => reply.type('text/javascript; charset=utf-8').send(CAPTCHA))

  /** Takes whatever a crash reporter sends. Tests read it back from the log of calls. */
  gateway.register(async reports => {
    reports.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => done(null, body))
    reports.post('/crash-reports', () => ({}))
  })
}
