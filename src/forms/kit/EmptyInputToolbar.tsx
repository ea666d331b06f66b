import type { ReactNode } from 'react'

export { EMPTY_INPUT_TOOLBAR_ID } from './emptyInputToolbarId'

/** The empty bar that text fields name. The root holds one. */
export const EmptyInputToolbar = (): ReactNode => null
