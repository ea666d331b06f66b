import type { FastifyReply, FastifyRequest } from 'fastify'
import { good, type Gateway, jsonCall, refused } from './kit'

/** A customer who is logged in. */
export type Session = { token: string; customerId: string }

/** What a customer does in the account area. Each call takes the session from its request. */
export function accountCalls(gateway: Gateway) {
  const { sessions } = gateway.lender
  gateway.decorateRequest('session')

  /** A token that has ended or was taken over by another device is answered with HTTP 401. */
  async function loggedIn(request: FastifyRequest, reply: FastifyReply) {
    const token = request.headers.authorization?.replace(/^Bearer /, '')
    const session = token && sessions.get(token)
    if (!session) return reply.code(401).send(refused(401, 'UNAUTHORIZED'))
    request.session = session
  }

  gateway.post('/ovfmobilegateway/api/user/signOut', { schema: jsonCall({}), preHandler: loggedIn }, ({ session }) => {
    sessions.delete(session.token)
    return good({ resultStatus: '0' })
  })
}

declare module 'fastify' {
  interface FastifyRequest {
    session: Session
  }
}
