/*
 * Order between links, dialogs and messages. A link opens its screen once dialogs have their answer. Messages that came
 * by themselves are closed for it.
 */

const obstacles = new Set<() => boolean>()

/**
 * Registers something that must end before a link opens its screen, such as the alert that a session has expired. `end`
 * ends it and returns whether there was anything to end. Returns a function that unregisters it.
 */
export function addBeforeLinkListener(end: () => boolean): () => void {
  obstacles.add(end)
  return () => void obstacles.delete(end)
}

/** Ends everything that `addBeforeLinkListener` registered. Await the promise, if there is one: ending may navigate. */
export function closeAlertsBeforeLink(): Promise<void> | undefined {
  let isInWay = false
  for (const end of obstacles) isInWay = end() || isInWay
  return isInWay ? new Promise(go => setTimeout(go)) : undefined
}

const unanswered = new Set<object>()
const waiting = new Set<() => void>()

/** Blocks all screens, but not popups, until the returned function is called. For a dialog that needs an answer. */
export function blockNavigation(): () => void {
  const dialog = {}
  unanswered.add(dialog)
  return () => {
    unanswered.delete(dialog)
    // Deferred, so that the dialog's own button navigates first.
    if (!unanswered.size) setTimeout(() => waiting.forEach(go => go()))
  }
}

/** Returns whether a dialog is waiting for an answer. */
export const isNavigationBlocked = () => unanswered.size > 0

/** Waits until no dialog needs an answer. Resolves to true if `closeAlertsBeforeLink` ended something before. */
export async function waitForDialogs() {
  const whenClear = closeAlertsBeforeLink()
  await whenClear
  await new Promise<void>(resolve => {
    if (!unanswered.size) return resolve()
    const go = () => {
      if (unanswered.size) return
      waiting.delete(go)
      resolve()
    }
    waiting.add(go)
  })
  return !!whenClear
}
