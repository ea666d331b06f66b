import { number, optional, read, record, text, type Held } from '@/core/shapes'

/** `exp` counts the seconds since 1970. */
const claims = record({ exp: optional(number), userName: optional(text) })

/** What everybody can read in an access token. Nothing when it is none. */
export function readToken(token: string): Held<typeof claims> | undefined {
  try {
    const letters = atob((token.split('.')[1] ?? '').replaceAll('-', '+').replaceAll('_', '/'))
    const bytes = [...letters].map(letter => `%${letter.charCodeAt(0).toString(16).padStart(2, '0')}`)
    return read(claims, JSON.parse(decodeURIComponent(bytes.join(''))))
  } catch {
    return undefined
  }
}
