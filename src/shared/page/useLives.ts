import { useCallback, useEffect, useRef, useState } from 'react'

/** What ends again so soon would do so for ever. */
const SOON_MS = 10_000

/**
 * A phone that is short of memory takes the page of a web view away, mostly while another app is in front, and leaves its
 * place white. `onEnd` hears of it. With `life` as its key the page is loaded anew, unless it has only just been.
 */
export function useLives(onLost: () => void) {
  const [life, setLife] = useState(0)
  const begin = useCallback(() => setLife(life => life + 1), [])
  const endedAt = useRef(-Infinity)
  const lose = useRef(onLost)
  useEffect(() => void (lose.current = onLost))
  const onEnd = useCallback(() => {
    const isAgain = Date.now() - endedAt.current < SOON_MS
    endedAt.current = Date.now()
    if (isAgain) lose.current()
    else begin()
  }, [begin])
  return { life, begin, onEnd }
}
