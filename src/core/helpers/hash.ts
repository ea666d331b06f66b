import { hmac } from '@noble/hashes/hmac.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

/** Returns the SHA-256 digest of a text, in lower-case hexadecimal. */
export const sha256Digest = (text: string) => bytesToHex(sha256(utf8ToBytes(text)))
/** Returns the HMAC-SHA256 of a text, in lower-case hexadecimal. */
export const hmacSHA256 = (text: string, key: string) => bytesToHex(hmac(sha256, utf8ToBytes(key), utf8ToBytes(text)))

export const verifyHmacSHA256 = (text: string, key: string, hash: string | null | undefined) =>
  hmacSHA256(text, key) === hash
