import { Type } from '@sinclair/typebox'
import type { FastifyRequest } from 'fastify'
import { createHash, randomUUID } from 'node:crypto'
import { loggedIn } from './accounts'
import type { Person } from './content/people'
import { customerId } from './customers'
import { good, type Gateway, jsonCall, originOf, refused } from './kit'
import type { Lender } from './lender'
import { ask, readNewPasskey, readSignature } from './webAuthn'

const text = Type.String()
const dob = Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\d$` })

/** How an account moves to another phone, and how a phone gets a passkey for it. Both ask who is there. */
export function deviceCalls(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/auth/unbind',
    {
      schema: jsonCall({
        /** Of the login that was refused: one of the two. */
        username: Type.Optional(text),
        passkey: Type.Optional(text),
        custId: customerId,
        dob,
        nonce: text,
      }),
    },
    ({ lender, body: { username, passkey, custId, dob, nonce } }) => {
      const owner = passkey
        ? readSignature(lender, passkey)?.owner
        : lender.people.find(({ login }) => login.username === username)
      if (!owner || !isThisPerson(owner, custId, dob)) return refused(400, 'INFORMATION_NOT_MATCHED')
      if (!nonce) return good({ nonce: standInFor(lender, owner) })
      if (!takeProof(lender, owner, nonce)) return refused(400, 'INVALID_NONCE')
      owner.login.device = undefined
      return good({})
    },
  )

  gateway.post('/ovfmobilegateway/auth/echo', { schema: jsonCall({}) }, request => {
    const { challenge, host } = ask(request.lender, pageOf(request))
    return good({ value: JSON.stringify({ challenge, rpId: host, userVerification: 'required' }) })
  })

  const ofCustomer = { preHandler: loggedIn }
  gateway.post(
    '/ovfmobilegateway/api/webauth/register',
    { schema: jsonCall({ hkid: customerId, dob }), ...ofCustomer },
    ({ lender, person, body: { hkid, dob } }) =>
      isThisPerson(person, hkid, dob) ? { nonce: standInFor(lender, person) } : refused(400, 'INFORMATION_NOT_MATCHED'),
  )
  gateway.post(
    '/ovfmobilegateway/api/webauth/register/start',
    { schema: jsonCall({ nonce: text }), ...ofCustomer },
    request => {
      const { lender, person, body } = request
      if (!takeProof(lender, person, body.nonce)) return refused(400, 'INVALID_NONCE')
      const { challenge, host } = ask(lender, pageOf(request), person.customerId)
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
    { schema: jsonCall({ createResult: text }), ...ofCustomer },
    ({ lender, person, body: { createResult } }) => {
      const passkey = readNewPasskey(lender, person.customerId, createResult)
      if (!passkey) return refused(400, 'INVALID_PASSKEY')
      person.login.passkeys.push(passkey)
      return good({ resultStatus: '0' })
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/webauth/register/detect',
    { schema: jsonCall({}), ...ofCustomer },
    ({ person }) => person.login.passkeys.length > 0,
  )
}

/** Passkeys belong to the page that asks. A program that is no browser names none. */
const pageOf = (request: FastifyRequest) => request.headers.origin ?? originOf(request)

const isThisPerson = (person: Person, customerId: string, dob: string) =>
  person.customerId === customerId && person.dob === dob

/** A one-time password can be sent to it: the app doesn't learn the number first. */
function standInFor({ nonces }: Lender, { mobile }: Person) {
  const nonce = randomUUID()
  nonces.set(nonce, mobile)
  return nonce
}

/** The customer has typed a one-time password that went to their own number. It counts once. */
const takeProof = ({ proofs }: Lender, { mobile }: Person, nonce: string) =>
  proofs.get(nonce) === mobile && proofs.delete(nonce)
