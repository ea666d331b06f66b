/**
 * Settles like `promise`, or rejects with the message "TIMEOUT" if that takes more than `limitInMs` milliseconds. The
 * operation behind the promise isn't stopped.
 */
export async function withTimeout<T>(limitInMs: number, promise: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const limit = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new Error('TIMEOUT')), limitInMs)
  })
  try {
    return await Promise.race([promise, limit])
  } finally {
    clearTimeout(timer)
  }
}
