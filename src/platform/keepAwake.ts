import { setKeepScreenOn } from './wakeLock'

const holders = new Set<symbol>()

/**
 * Keeps the phone awake until the returned function is called. With several callers, the phone may sleep once all of
 * them have called it. Use it while the user only listens or waits: a phone that locks itself stops the sound.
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
 * Keeps the phone awake while `task` runs, and returns its result. Use it for long requests. An iPhone may lock itself
 * after 30 seconds without a touch, and that stops a request.
 */
export async function keepAwakeDuring<Result>(task: () => Promise<Result>) {
  const release = keepAwake()
  try {
    return await task()
  } finally {
    release()
  }
}
