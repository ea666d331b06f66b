import type * as phone from './focusControl'

export const focusControl: typeof phone.focusControl = view => view.focus()
