/*
 * What happens before a link opens its screen: alerts that a link may close, such as that of an expired session, are
 * closed. Dialogs stay, and the link waits until they are answered.
 */

const listeners = new Set<() => boolean>()

/**
 * Registers `close`, which closes an alert or ends an expired session. `close` is called before a link opens its
 * screen. If `close` returns true, the link opens its screen a moment later, because closing may navigate too. Returns
 * a function that unregisters `close`.
 */
export function addBeforeLinkListener(close: () => boolean): () => void {
  listeners.add(close)
  return () => void listeners.delete(close)
}

/**
 * Closes alerts that a link may close, and ends a session that has expired. Await the result before you navigate,
 * because closing an alert may navigate too. The result is undefined if there is nothing to wait for.
 */
export function closeAlertsBeforeLink(): Promise<void> | undefined {
  let hasClosed = false
  for (const close of listeners) hasClosed = close() || hasClosed
  return hasClosed ? new Promise(resolve => setTimeout(resolve)) : undefined
}

const openDialogs = new Set<object>()
const waiting = new Set<() => void>()

/**
 * Prevents that screens open above a dialog that must be answered. `navigate` then opens only popups, and `replace`,
 * `resetToHomeWith` and `navigateWithDeepLink` open nothing. These calls aren't repeated later.
 * Call this function when the dialog opens, and the returned function once the dialog is answered.
 */
export function blockNavigation(): () => void {
  const dialog = {}
  openDialogs.add(dialog)
  return () => {
    openDialogs.delete(dialog)
    // Deferred, so that the dialog's own button navigates first.
    if (!openDialogs.size) setTimeout(() => waiting.forEach(check => check()))
  }
}

/** Returns whether a dialog is waiting for an answer. */
export const isNavigationBlocked = () => openDialogs.size > 0

/**
 * Closes alerts that a link may close, ends an expired session, and then waits until no dialog needs an answer.
 * Resolves to true if an alert was closed or a session ended.
 */
export async function waitForDialogs() {
  const closing = closeAlertsBeforeLink()
  await closing
  await new Promise<void>(resolve => {
    if (!openDialogs.size) return resolve()
    const check = () => {
      if (openDialogs.size) return
      waiting.delete(check)
      resolve()
    }
    waiting.add(check)
  })
  return !!closing
}
