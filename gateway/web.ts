import staticFiles from '@fastify/static'
import type { Gateway } from './kit'

/** Serves the browser build from the gateway's own address. */
export async function serveApp(gateway: Gateway, folder: string) {
  await gateway.register(staticFiles, {
    root: folder,
    wildcard: false,
    cacheControl: false,
    setHeaders(reply, path) {
      // Names under _expo hold a hash of their content.
      reply.setHeader('Cache-Control', path.includes('/_expo/') ? 'public, max-age=31536000, immutable' : 'no-cache')
    },
  })
  // The page of the controls is a part of the app.
  gateway.get('/kit*', (_request, reply) => reply.sendFile('index.html'))
}
