import type { onBackButton as onPhoneButton } from './backButton'
import { hasPage, listen } from './page'

const handlers: (() => boolean)[] = []
let isListening = false
let isPlaceHeld = false

/** The browser's back button finds an entry of ours before it leaves the app. */
function holdPlace() {
  if (!isPlaceHeld) history.pushState(null, '')
  isPlaceHeld = true
}

function onBack() {
  isPlaceHeld = false
  if (handlers.toReversed().some(handler => handler())) holdPlace()
  else history.back()
}

export const onBackButton: typeof onPhoneButton = handler => {
  if (!hasPage()) return () => undefined
  if (!isListening) listen(window, ['popstate'], onBack)
  isListening = true
  holdPlace()
  handlers.push(handler)
  return () => void handlers.splice(handlers.indexOf(handler), 1)
}
