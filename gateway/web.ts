import staticFiles from '@fastify/static'
import type { Gateway } from './apiFormat'

/**
 * Adds routes that serve the app's browser build from `folder`. Files that are added to the folder later aren't served.
 */
export async function serveApp(gateway: Gateway, folder: string) {
  await gateway.register(staticFiles, {
    root: folder,
    wildcard: false,
    cacheControl: false,
    setHeaders(reply, path) {
      // File names under _expo contain a hash of the content.
      reply.setHeader('Cache-Control', path.includes('/_expo/') ? 'public, max-age=31536000, immutable' : 'no-cache')
    },
  })
  // The page of all controls, /kit, is a screen of the app.
  gateway.get('/kit*', (_request, reply) => reply.sendFile('index.html'))
}

/**
 * Starts the gateway and returns its address. If `port` is in use, this tries the next higher ones. Only this machine
 * can reach the gateway.
 */
export async function listenOnFreePort(gateway: Gateway, port: number): Promise<string> {
  try {
    return await gateway.listen({ port, host: '127.0.0.1' })
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
    console.log(`Port ${port} is taken by another program.`)
    return listenOnFreePort(gateway, port + 1)
  }
}
