import { setKeepScreenOn } from './wakeLock'

const holders = new Set<symbol>()

/**
 * Keeps the screen on until the returned function is called, so that the phone doesn't lock itself. With several
 * callers, the screen stays on until all of them are done. Use this function while the user only listens or waits: a
 * locked phone stops the sound.
 */
export function keepAwake() {
  const holder = Symbol()
  if (!holders.size) setKeepScreenOn(true)
  holders.add(holder)
  return () => {
    if (holders.delete(holder) && !holders.size) setKeepScreenOn(false)
  }
}

/**
 * Keeps the screen on while `task` runs, and returns the result of `task`. Use it for long requests. An iPhone may lock
 * itself after 30 seconds without a touch, and that stops a request.
 */
export async function keepAwakeDuring<Result>(task: () => Promise<Result>) {
  const release = keepAwake()
  try {
    return await task()
  } finally {
    release()
  }
}
