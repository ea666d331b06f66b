import { Type } from '@sinclair/typebox'
import type { FastifyRequest } from 'fastify'
import { createHash, randomUUID } from 'node:crypto'
import { requireLogin } from './sessions'
import type { Person } from './content/people'
import { customerId } from './customers'
import { successReply, type Gateway, jsonRequest, getOrigin, refusalReply } from './apiFormat'
import type { Lender } from './lender'
import { createPasskeyChallenge, verifyNewPasskey, verifyPasskeyLogin } from './webAuthn'

const text = Type.String()
const dob = Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\d$` })

/**
 * Adds the route that unbinds an account from its phone, so that another phone can log in. Also adds the routes for
 * passkeys, except the login itself.
 */
export function addDeviceRoutes(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/auth/unbind',
    {
      schema: jsonRequest({
        /** Of the refused login: either the user name or the signed passkey challenge. */
        username: Type.Optional(text),
        passkey: Type.Optional(text),
        custId: customerId,
        dob,
        nonce: text,
      }),
    },
    ({ lender, body: { username, passkey, custId, dob, nonce } }) => {
      const owner = passkey
        ? verifyPasskeyLogin(lender, passkey)?.owner
        : lender.people.find(({ login }) => login.username === username)
      if (!owner || !isSamePerson(owner, custId, dob)) return refusalReply(400, 'INFORMATION_NOT_MATCHED')
      if (!nonce) return successReply({ nonce: createNumberNonce(lender, owner) })
      if (!redeemNumberProof(lender, owner, nonce)) return refusalReply(400, 'INVALID_NONCE')
      owner.login.device = undefined
      return successReply({})
    },
  )

  gateway.post('/ovfmobilegateway/auth/echo', { schema: jsonRequest({}) }, request => {
    const { challenge, host } = createPasskeyChallenge(request.lender, getPageOrigin(request))
    return successReply({ value: JSON.stringify({ challenge, rpId: host, userVerification: 'required' }) })
  })

  const afterLogin = { preHandler: requireLogin }
  gateway.post(
    '/ovfmobilegateway/api/webauth/register',
    { schema: jsonRequest({ hkid: customerId, dob }), ...afterLogin },
    ({ lender, person, body: { hkid, dob } }) =>
      isSamePerson(person, hkid, dob)
        ? { nonce: createNumberNonce(lender, person) }
        : refusalReply(400, 'INFORMATION_NOT_MATCHED'),
  )
  gateway.post(
    '/ovfmobilegateway/api/webauth/register/start',
    { schema: jsonRequest({ nonce: text }), ...afterLogin },
    request => {
      const { lender, person, body } = request
      if (!redeemNumberProof(lender, person, body.nonce)) return refusalReply(400, 'INVALID_NONCE')
      const { challenge, host } = createPasskeyChallenge(lender, getPageOrigin(request), person.customerId)
      const { username } = person.login
      return {
        challenge,
        rp: { id: host, name: 'Tallyra' },
        user: { id: createHash('sha256').update(username).digest('base64url'), name: username, displayName: username },
        pubKeyCredParams: [-7, -257].map(alg => ({ type: 'public-key', alg })),
        authenticatorSelection: { residentKey: 'required', requireResidentKey: true, userVerification: 'required' },
        attestation: 'none',
      }
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/webauth/register/finish',
    { schema: jsonRequest({ createResult: text }), ...afterLogin },
    ({ lender, person, body: { createResult } }) => {
      const passkey = verifyNewPasskey(lender, person.customerId, createResult)
      if (!passkey) return refusalReply(400, 'INVALID_PASSKEY')
      person.login.passkeys.push(passkey)
      return successReply({ resultStatus: '0' })
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/webauth/register/detect',
    { schema: jsonRequest({}), ...afterLogin },
    ({ person }) => person.login.passkeys.length > 0,
  )
}

/** Returns the origin that a passkey belongs to. Phones send no `Origin` header, so they get the gateway's own. */
const getPageOrigin = (request: FastifyRequest) => request.headers.origin ?? getOrigin(request)

const isSamePerson = (person: Person, customerId: string, dob: string) =>
  person.customerId === customerId && person.dob === dob

/** Returns a nonce to which a one-time password can be sent. So the app needn't know the customer's number. */
function createNumberNonce({ numbersByNonce }: Lender, { mobile }: Person) {
  const nonce = randomUUID()
  numbersByNonce.set(nonce, mobile)
  return nonce
}

/** Returns whether the nonce proves the customer's number. If it does, it can't be used again. */
const redeemNumberProof = ({ provedNumbers }: Lender, { mobile }: Person, nonce: string) =>
  provedNumbers.get(nonce) === mobile && provedNumbers.delete(nonce)
