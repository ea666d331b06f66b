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

/** Opens the first free port from this one on. */
export async function listenOnFreePort(gateway: Gateway, port: number): Promise<string> {
  try {
    return await gateway.listen({ port, host: '127.0.0.1' })
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
    console.log(`Port ${port} is taken by another program.`)
    return listenOnFreePort(gateway, port + 1)
  }
}
