import type { FocusEvent } from 'react-native'

/**
 * Ignores the click that a browser reports at the end of a drag. Call it when the drag ends. Does nothing on phones,
 * which report no press then.
 */
export const ignoreClickAfterDrag = () => {}

/**
 * Returns whether an element got the focus by keyboard, so that it should look focused. `event` is its focus event.
 * Always returns false on phones.
 */
export const isKeyboardFocus = (_event: FocusEvent) => false
