import { createHash, generateKeyPairSync, randomBytes, sign } from 'node:crypto'

type Challenge = { challenge: string; rpId?: string; rp?: { id: string } }
/** The page that uses the passkey. Its origin has no path: "http://localhost:8081". */
type Page = { origin: string }

const encode = (data: Buffer | string) => Buffer.from(data).toString('base64url')
const sha256 = (data: Buffer | string) => createHash('sha256').update(data).digest()

/** WebAuthn flags: the user was present and verified. */
const FLAGS = 0b101

/**
 * Creates a simulated passkey, and returns its `id` and two functions. `create` answers the challenge of a
 * registration, and `get` that of a login, each for the page that is given. Both return an object that can be sent as
 * JSON.
 */
export function createTestPasskey() {
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' })
  const id = encode(randomBytes(16))

  function answer(type: string, { challenge, rpId, rp }: Challenge, { origin }: Page) {
    const client = Buffer.from(JSON.stringify({ type, challenge, origin }))
    const data = Buffer.concat([sha256(rpId ?? rp?.id ?? ''), Buffer.from([FLAGS, 0, 0, 0, 0])])
    return { client, data, common: { clientDataJSON: encode(client), authenticatorData: encode(data) } }
  }
  return {
    id,
    create(challenge: Challenge, page: Page) {
      const { common } = answer('webauthn.create', challenge, page)
      return { id, response: { ...common, publicKey: encode(publicKey.export({ format: 'der', type: 'spki' })) } }
    },
    get(challenge: Challenge, page: Page) {
      const { client, data, common } = answer('webauthn.get', challenge, page)
      const signature = encode(sign('sha256', Buffer.concat([data, sha256(client)]), privateKey))
      return { id, response: { ...common, signature } }
    },
  }
}
