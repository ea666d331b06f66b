import { type Static, type TSchema, Type } from '@sinclair/typebox'
import { Value } from '@sinclair/typebox/value'
import { createHash, createPublicKey, randomBytes, verify } from 'node:crypto'
import type { Lender } from './lender'

/** A registered passkey. `publicKey` is in DER format as base64url. */
export type Passkey = { id: string; publicKey: string }

/**
 * A challenge that a passkey can answer until `endsAt` (milliseconds), on a page of `origin`. Only a challenge for a
 * registration has a `customerId`.
 */
export type Challenge = { origin: string; endsAt: number; customerId?: string }

/** Long enough to prove the mobile number meanwhile: an account is unbound with the answer of the refused login. */
const LIFETIME_MS = 10 * 60_000

const text = Type.String()
const ClientData = Type.Object({ type: text, challenge: text, origin: text })
const proof = { clientDataJSON: text, authenticatorData: text }
const Created = Type.Object({ id: text, response: Type.Object({ ...proof, publicKey: text }) })
const Signed = Type.Object({ id: text, response: Type.Object({ ...proof, signature: text }) })

const decode = (base64: string) => Buffer.from(base64, 'base64url')
const sha256 = (data: string | Buffer) => createHash('sha256').update(data).digest()

/** WebAuthn flags: the user was present and verified. */
const USER_VERIFIED = 0b101

/**
 * Creates a challenge that a passkey can answer within ten minutes, on a page of `origin`. For a registration, pass the
 * customer's `customerId`. For a login, omit it.
 *
 * Returns the `challenge`, and the host name of `origin` as `host`.
 */
export function createPasskeyChallenge({ passkeyChallenges, now }: Lender, origin: string, customerId?: string) {
  for (const [challenge, { endsAt }] of passkeyChallenges) if (endsAt <= now()) passkeyChallenges.delete(challenge)
  const challenge = randomBytes(32).toString('base64url')
  passkeyChallenges.set(challenge, { origin, endsAt: now() + LIFETIME_MS, customerId })
  return { challenge, host: new URL(origin).hostname }
}

/** Returns the parsed JSON if it matches the schema. */
function parseJson<Wanted extends TSchema>(wanted: Wanted, json: string): Static<Wanted> | undefined {
  try {
    const value: unknown = JSON.parse(json)
    return Value.Check(wanted, value) ? value : undefined
  } catch {
    return undefined
  }
}

type Proof = { clientDataJSON: string; authenticatorData: string }

/**
 * Returns the challenge that was answered. Undefined if it is unknown or expired, or was answered on another page,
 * without verifying the user, or with another `type` of answer.
 */
function findChallenge({ passkeyChallenges, now }: Lender, type: string, { clientDataJSON, authenticatorData }: Proof) {
  const client = parseJson(ClientData, decode(clientDataJSON).toString())
  const issued = client && passkeyChallenges.get(client.challenge)
  if (!issued || issued.endsAt <= now() || client.type !== type || client.origin !== issued.origin) return
  const data = decode(authenticatorData)
  const isForThisHost = data.subarray(0, 32).equals(sha256(new URL(issued.origin).hostname))
  const isFromOwner = ((data[32] ?? 0) & USER_VERIFIED) === USER_VERIFIED
  return isForThisHost && isFromOwner ? { ...issued, challenge: client.challenge } : undefined
}

/**
 * Checks a passkey's answer to the challenge of a registration. `answer` is JSON. If it is valid for this customer,
 * returns the new passkey, otherwise undefined. An answer is valid only once. The passkey isn't stored yet.
 */
export function verifyNewPasskey(lender: Lender, customerId: string, answer: string): Passkey | undefined {
  const made = parseJson(Created, answer)
  const issued = made && findChallenge(lender, 'webauthn.create', made.response)
  if (!issued || issued.customerId !== customerId || !parsePublicKey(made.response.publicKey)) return
  lender.passkeyChallenges.delete(issued.challenge)
  return { id: made.id, publicKey: made.response.publicKey }
}

/**
 * Checks a passkey's answer to the challenge of a login. `answer` is JSON. Returns undefined if it isn't valid.
 * Otherwise returns the passkey's customer as `owner`, and a function `endChallenge`.
 *
 * The same answer stays valid until `endChallenge` is called or the challenge expires.
 */
export function verifyPasskeyLogin(lender: Lender, answer: string) {
  const signed = parseJson(Signed, answer)
  const issued = signed && findChallenge(lender, 'webauthn.get', signed.response)
  const owner = lender.people.find(({ login }) => login.passkeys.some(({ id }) => id === signed?.id))
  const passkey = owner?.login.passkeys.find(({ id }) => id === signed?.id)
  if (!issued || !owner || !passkey || !isSigned(passkey, signed.response)) return
  return { owner, endChallenge: () => void lender.passkeyChallenges.delete(issued.challenge) }
}

function isSigned(
  { publicKey }: Passkey,
  { authenticatorData, clientDataJSON, signature }: Static<typeof Signed>['response'],
) {
  const key = parsePublicKey(publicKey)
  const data = Buffer.concat([decode(authenticatorData), sha256(decode(clientDataJSON))])
  return !!key && verify('sha256', data, key, decode(signature))
}

function parsePublicKey(publicKey: string) {
  try {
    const key = createPublicKey({ key: decode(publicKey), format: 'der', type: 'spki' })
    return ['ec', 'rsa'].includes(key.asymmetricKeyType ?? '') ? key : undefined
  } catch {
    return undefined
  }
}
