import { createHash, generateKeyPairSync, randomBytes, sign } from 'node:crypto'

type Question = { challenge: string; rpId?: string; rp?: { id: string } }
type Page = { origin: string; type?: string; host?: string; flags?: number }

const encode = (data: Buffer | string) => Buffer.from(data).toString('base64url')
const sha256 = (data: Buffer | string) => createHash('sha256').update(data).digest()

/** A passkey without a phone around it. It answers on any page, and lies when told to. */
export function newPasskey() {
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' })
  const id = encode(randomBytes(16))

  function prove({ challenge, rpId, rp }: Question, { origin, type, host = rpId ?? rp?.id ?? '', flags = 5 }: Page) {
    const client = Buffer.from(JSON.stringify({ type, challenge, origin }))
    const data = Buffer.concat([sha256(host), Buffer.from([flags, 0, 0, 0, 0])])
    return { client, data, told: { clientDataJSON: encode(client), authenticatorData: encode(data) } }
  }
  return {
    id,
    create(question: Question, page: Page) {
      const { told } = prove(question, { type: 'webauthn.create', ...page })
      return { id, response: { ...told, publicKey: encode(publicKey.export({ format: 'der', type: 'spki' })) } }
    },
    get(question: Question, page: Page) {
      const { client, data, told } = prove(question, { type: 'webauthn.get', ...page })
      const signature = encode(sign('sha256', Buffer.concat([data, sha256(client)]), privateKey))
      return { id, response: { ...told, signature } }
    },
  }
}
