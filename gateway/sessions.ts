import type { FastifyReply, FastifyRequest } from 'fastify'
import { randomBytes } from 'node:crypto'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import type { Person } from './content/people'
import { successReply, type Gateway, jsonRequest, refusalReply } from './apiFormat'
import type { Lender } from './lender'

/** The login of a customer. It ends at the time in its token, at logout or when the customer logs in again. */
export type Session = { token: string; customerId: string }

const HOUR = 3_600_000

/** The readable part of a session token. `phone` is the device id, `exp` the end in seconds since 1970. */
type TokenClaims = { userName: string; phone: string; exp: number }

const encodeTokenPart = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url')

/**
 * Starts a session for this customer and returns its token, which is valid for an hour. Ends the customer's other
 * sessions. It checks no password: call it only after a successful login.
 */
export function openSession(lender: Lender, { customerId, login }: Person, deviceId: string) {
  for (const [token, session] of lender.sessions) {
    if (session.customerId === customerId) lender.sessions.delete(token)
  }
  const claims: TokenClaims = {
    userName: login.username,
    phone: deviceId,
    exp: Math.floor((lender.now() + HOUR) / 1000),
  }
  const token = `${encodeTokenPart({ alg: 'HS256', typ: 'JWT' })}.${encodeTokenPart(claims)}.${randomBytes(32).toString('base64url')}`
  lender.sessions.set(token, { token, customerId })
  return token
}

/** Returns the token of the `Authorization` header, or an empty text. */
export const getToken = ({ headers }: Pick<FastifyRequest, 'headers'>) =>
  headers.authorization?.replace(/^Bearer /, '') ?? ''

/**
 * Returns the content of a session token: user name, device id and expiry time. Returns undefined if the token can't be
 * decoded. Doesn't verify the token.
 */
export function decodeToken(token: string): Partial<TokenClaims> | undefined {
  try {
    return JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString())
  } catch {
    return undefined
  }
}

/**
 * Returns the session whose token is in the request's `Authorization` header. Returns undefined if the session has
 * ended, or if there is none.
 */
export function findSession({ lender, headers }: FastifyRequest) {
  const token = getToken({ headers })
  const { exp = Infinity } = decodeToken(token) ?? {}
  return lender.now() < exp * 1000 ? lender.sessions.get(token) : undefined
}

/** Returns the customer who is logged in with the request's session token, or undefined if nobody is. */
export const findLoggedInPerson = (request: FastifyRequest) =>
  request.lender.people.find(({ customerId }) => customerId === findSession(request)?.customerId)

/**
 * Use this as route option `preHandler` if a request needs a login. It sets `request.person` to the logged-in customer.
 * Without a valid session it replies with HTTP 401, and the route's handler isn't called.
 */
export async function requireLogin(request: FastifyRequest, reply: FastifyReply) {
  const person = findLoggedInPerson(request)
  if (!person) return reply.code(401).send(refusalReply(401, 'UNAUTHORIZED'))
  request.person = person
}

/**
 * Adds the routes with which logged-in customers get their own data and log out. The route for the login is in
 * `login.ts`.
 */
export function addSessionRoutes(gateway: Gateway) {
  gateway.decorateRequest('person')

  gateway.post('/ovfmobilegateway/api/user/info', { schema: jsonRequest({}), preHandler: requireLogin }, ({ person }) =>
    successReply({
      userInfo: person.accounts.length + person.installments.length > 0 ? toUserInfo(person) : undefined,
    }),
  )

  gateway.post('/ovfmobilegateway/api/user/signOut', { schema: jsonRequest({}), preHandler: requireLogin }, request => {
    request.lender.sessions.delete(getToken(request))
    return successReply({ resultStatus: '0' })
  })
}

const toUserInfo = (person: Person): ZolvaUserInfo => ({
  username: person.login.username,
  surnameEn: person.englishSurname,
  givenNameEn: person.englishGivenName,
  surnameCn: person.chineseSurname,
  givenNameChi: person.chineseGivenName,
  sex: person.gender,
  email: person.email,
  mobile: person.mobile,
  customerId: person.customerId,
  greetingStr: '你好',
  greetingStrEn: 'Hello',
  eStatement: { sms: 'S', email: 'E', both: 'B' }[person.statementsBy],
  passwordExpired: person.login.passwordExpired,
  accountDetails: person.accounts,
  installmentAccountDetails: person.installments,
})

declare module 'fastify' {
  interface FastifyRequest {
    /** The logged-in customer. Only set on routes with `preHandler: requireLogin`. */
    person: Person
  }
}
