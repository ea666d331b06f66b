import { createContext } from 'react'

/** What this floor tells the form store, which stands above it. */
export type FormReset = (action: { type: 'RESET_FORM' }) => void

/** The form store's provider hands its dispatch down here. */
export const FormDispatchContext = createContext<FormReset>(() => undefined)
