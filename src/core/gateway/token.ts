import { number, optional, parseOrUndefined, record, text, type Infer } from '@/core/shapes'

/** `exp` is in seconds since 1970. */
const claims = record({ exp: optional(number), userName: optional(text) })

/**
 * Returns the username in an access token, and when the token expires (`exp`, in seconds since 1970). Undefined if the
 * token can't be decoded. The signature isn't checked.
 */
export function decodeToken(token: string): Infer<typeof claims> | undefined {
  try {
    const characters = atob((token.split('.')[1] ?? '').replaceAll('-', '+').replaceAll('_', '/'))
    const bytes = [...characters].map(character => `%${character.charCodeAt(0).toString(16).padStart(2, '0')}`)
    return parseOrUndefined(claims, JSON.parse(decodeURIComponent(bytes.join(''))))
  } catch {
    return undefined
  }
}
