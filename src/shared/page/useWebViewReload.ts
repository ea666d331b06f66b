import { useCallback, useEffect, useRef, useState } from 'react'

/** If the page is lost again within this time, it would be lost after each reload. */
const SAME_FAULT_MS = 10_000

/**
 * Reloads a web view when the phone has removed its page to save memory. Pass `reloadKey` as the `key` of the web view,
 * and `onPageLost` to its events for a lost page. `reload` reloads it at any time.
 * If the page is lost again within ten seconds, calls `onLost` instead of reloading.
 */
export function useWebViewReload(onLost: () => void) {
  const [reloadKey, setReloadKey] = useState(0)
  const reload = useCallback(() => setReloadKey(reloadKey => reloadKey + 1), [])
  const lostAt = useRef(-Infinity)
  const latestOnLost = useRef(onLost)
  useEffect(() => void (latestOnLost.current = onLost))
  const onPageLost = useCallback(() => {
    const isAgain = Date.now() - lostAt.current < SAME_FAULT_MS
    lostAt.current = Date.now()
    if (isAgain) latestOnLost.current()
    else reload()
  }, [reload])
  return { reloadKey, reload, onPageLost }
}
