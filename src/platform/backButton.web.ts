import type { onBackButton as onPhoneButton } from './backButton'
import { hasDocument, addListeners } from './htmlDocument'

const handlers: (() => boolean)[] = []
let isListening = false
let hasHistoryEntry = false

/** Adds an entry to the browser's history. The back button then removes this entry and doesn't leave the app. */
function addHistoryEntry() {
  if (!hasHistoryEntry) history.pushState(null, '')
  hasHistoryEntry = true
}

function onBack() {
  hasHistoryEntry = false
  if (handlers.toReversed().some(handler => handler())) addHistoryEntry()
  else history.back()
}

/**
 * Calls `handler` when the user presses the browser's back button. Returns a function that removes the handler.
 *
 * The newest handler is called first. If it returns false, the next older one is called, and so on. If all return
 * false, the browser leaves the app.
 */
export const onBackButton: typeof onPhoneButton = handler => {
  if (!hasDocument()) return () => undefined
  if (!isListening) addListeners(window, ['popstate'], onBack)
  isListening = true
  addHistoryEntry()
  handlers.push(handler)
  return () => void handlers.splice(handlers.indexOf(handler), 1)
}
