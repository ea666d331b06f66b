type Claims = {
  /** Seconds since 1970. */
  exp?: number
  userName?: string
}

/** What everybody can read in an access token. Nothing when it is none. */
export function readToken(token: string): Claims | undefined {
  try {
    const letters = atob((token.split('.')[1] ?? '').replaceAll('-', '+').replaceAll('_', '/'))
    const bytes = [...letters].map(letter => `%${letter.charCodeAt(0).toString(16).padStart(2, '0')}`)
    return JSON.parse(decodeURIComponent(bytes.join(''))) as Claims
  } catch {
    return undefined
  }
}
