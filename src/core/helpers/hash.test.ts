/*
 * Checks the HMAC helpers against a fixed digest, and against Node's crypto module for text beyond
 * ASCII.
 */
import { createHmac } from 'node:crypto'
import { hmacSHA256, verifyHmacSHA256 } from './hash'

test('returns and verifies the HMAC-SHA256 of a text', () => {
  const hash = 'f7bc83f430538424b13298e6aa6fb143ef4d59a14946175997479dbc2d1a3cd8'
  expect(hmacSHA256('The quick brown fox jumps over the lazy dog', 'key')).toBe(hash)
  const verify = (known?: string) => verifyHmacSHA256('The quick brown fox jumps over the lazy dog', 'key', known)
  // The comparison is exact, so the same digest in upper-case hexadecimal doesn't match.
  expect([verify(hash), verify(hash.toUpperCase()), verify(undefined)]).toEqual([true, false, false])
})

test('encodes text and key as UTF-8', () => {
  expect(hmacSHA256('陳大文', '鎖匙')).toBe(createHmac('sha256', '鎖匙').update('陳大文').digest('hex'))
})
