import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox'
import fastify from 'fastify'
import type { Gateway } from './kit'
import { referenceCalls } from './reference'

export function buildGateway(): Gateway {
  const gateway: Gateway = fastify({
    logger: { level: process.env.GATEWAY_LOG ?? 'warn' },
    forceCloseConnections: true,
    bodyLimit: 64 * 1024 * 1024,
  }).withTypeProvider<TypeBoxTypeProvider>()

  gateway.setNotFoundHandler((request, reply) => {
    request.log.warn(`unknown call: ${request.method} ${request.url}`)
    return reply.code(404).send({ status: { status: 404, error: 'UNKNOWN_PATH' } })
  })

  referenceCalls(gateway)
  return gateway
}
