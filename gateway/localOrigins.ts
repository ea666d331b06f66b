import type { Gateway } from './apiFormat'

const OWN_MACHINE = /^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/

/**
 * Lets web pages from any port of this machine call the gateway (CORS). `npm run dev` serves the app from another port
 * than the gateway's.
 */
export function allowLocalOrigins(gateway: Gateway) {
  gateway.addHook('onRequest', async ({ method, headers }, reply) => {
    if (!headers.origin || !OWN_MACHINE.test(headers.origin)) return
    reply.headers({
      'Access-Control-Allow-Origin': headers.origin,
      'Access-Control-Expose-Headers': 'date, cf-ray, cf-cache-status, akamai-grn',
      Vary: 'Origin',
    })
    if (method !== 'OPTIONS') return
    return reply
      .headers({
        'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
        'Access-Control-Allow-Headers': headers['access-control-request-headers'] ?? '',
      })
      .code(204)
      .send()
  })
}
