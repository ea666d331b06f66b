import type * as phone from './focusControl'

/** Moves the keyboard's focus to a view, and the screen reader's with it. */
export const focusControl: typeof phone.focusControl = view => view.focus()
