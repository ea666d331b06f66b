import type { FastifyReply, FastifyRequest } from 'fastify'
import { randomBytes } from 'node:crypto'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import type { Person } from './content/people'
import { good, type Gateway, jsonRequest, refusalReply } from './kit'
import type { Lender } from './lender'

/** A customer who is logged in. */
export type Session = { token: string; customerId: string }

const HOUR = 3_600_000

/** Who has logged in and where, as everybody can read it in the token. */
type TokenClaims = { userName: string; phone: string; exp: number }

const encodeTokenPart = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url')

/** Opens a customer's account. The customer's older sessions end. */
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

export const getToken = ({ headers }: Pick<FastifyRequest, 'headers'>) =>
  headers.authorization?.replace(/^Bearer /, '') ?? ''

export function decodeToken(token: string): Partial<TokenClaims> | undefined {
  try {
    return JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString())
  } catch {
    return undefined
  }
}

/** The session whose token came with the call, until that ends. */
export function findSession({ lender, headers }: FastifyRequest) {
  const token = getToken({ headers })
  const { exp = Infinity } = decodeToken(token) ?? {}
  return lender.now() < exp * 1000 ? lender.sessions.get(token) : undefined
}

/** Whose token came with the call, if it is a good one. */
export const findLoggedInPerson = (request: FastifyRequest) =>
  request.lender.people.find(({ customerId }) => customerId === findSession(request)?.customerId)

/**
 * Goes before each call of the account area, and gives it the customer. A token that has ended or was taken over by
 * another phone is answered with HTTP 401.
 */
export async function requireLogin(request: FastifyRequest, reply: FastifyReply) {
  const person = findLoggedInPerson(request)
  if (!person) return reply.code(401).send(refusalReply(401, 'UNAUTHORIZED'))
  request.person = person
}

/** What a customer does in the account area. */
export function addAccountRoutes(gateway: Gateway) {
  gateway.decorateRequest('person')

  gateway.post('/ovfmobilegateway/api/user/info', { schema: jsonRequest({}), preHandler: requireLogin }, ({ person }) =>
    good({ userInfo: person.accounts.length + person.installments.length > 0 ? toUserInfo(person) : undefined }),
  )

  gateway.post('/ovfmobilegateway/api/user/signOut', { schema: jsonRequest({}), preHandler: requireLogin }, request => {
    request.lender.sessions.delete(getToken(request))
    return good({ resultStatus: '0' })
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
    /** Who is logged in. */
    person: Person
  }
}
