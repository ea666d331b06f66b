import { Type } from '@sinclair/typebox'
import { strictObject, type Gateway } from './apiFormat'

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

/** The script of the simulated captcha. It draws a checkbox and calls the page's callback when it is ticked. */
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

/**
 * Adds simulated third-party services, so that the app needs no internet connection: remote configuration, short links,
 * captcha and crash reports. Also adds a stream of push messages, which the app doesn't use.
 */
export function addThirdPartyRoutes(gateway: Gateway) {
  gateway.get('/remote-config', ({ lender }) => lender.settings.remoteConfig)

  /** The attribution service. Returns the target of a short link as `data.deeplinkUrl`. */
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

  /**
   * Streams push messages as server-sent events. The app doesn't use this: in a browser, tests call
   * `phone.receiveMessage`.
   */
  gateway.get('/push-messages', ({ lender }, reply) => {
    const { raw } = reply.hijack()
    raw.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' }).write(': ready\n\n')
    raw.on('close', () => lender.pushStreams.delete(raw))
    lender.pushStreams.add(raw)
  })
  /** Sends a push message to all open streams of this lender. */
  gateway.post('/test/push-messages', { schema: { body: PushMessage } }, ({ lender: { pushStreams }, body }) => {
    for (const stream of pushStreams) stream.write(`data: ${JSON.stringify(body)}\n\n`)
    return { receivers: pushStreams.size }
  })

  /** The captcha's script. */
  gateway.get('/recaptcha/api.js', (_request, reply) => reply.type('text/javascript; charset=utf-8').send(CAPTCHA))

  /** Accepts crash reports of any format. Tests find them in `lender.calls`. */
  gateway.register(async reports => {
    reports.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => done(null, body))
    reports.post('/crash-reports', () => ({}))
  })
}
