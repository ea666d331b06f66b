import type { FocusEvent } from 'react-native'

/**
 * Ignores the click that a browser reports at the end of a drag. Call it when the drag ends. Does nothing on phones,
 * which report no press then.
 */
export const ignoreClickAfterDrag = () => {}

/**
 * Returns whether a focused element should look focused, usually because it got the focus by keyboard. `event` is its
 * focus event. Always returns false on phones.
 */
export const isFocusVisible = (_event: FocusEvent) => false
