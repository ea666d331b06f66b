import { appState } from './appState'
import { isConnected } from './reachability'
import { whenFound } from './reachabilityAtReturn'

/** Who only fetches a code, chooses a photo or answers the phone's question has not been away. */
const AWAY_MS = 30_000

/**
 * Tells when somebody has come back to the app after a while, and its phone has found a network to ask by. With `isMeant` only
 * if that was so as they left: they may come back by a link, which leads elsewhere at once.
 */
export function onReturn(look: () => void, isMeant = () => true): () => void {
  let leftAt: number | undefined
  let isOver = false
  const stop = appState.onChange(async phase => {
    if (phase !== 'active') return void (leftAt ??= isMeant() ? Date.now() : undefined)
    const wasAway = leftAt !== undefined && Date.now() - leftAt >= AWAY_MS
    leftAt = undefined
    if (!wasAway) return
    await whenFound()
    if ((await isConnected()) && !isOver) look()
  })
  return () => {
    isOver = true
    stop()
  }
}
