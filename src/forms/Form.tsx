import { createContext, useContext, useEffect, useLayoutEffect, type ReactNode } from 'react'
import type { AnyFieldName } from './formValues'
import type { BoundForm } from './useForm'
import type { Failures } from './validate'

/** Any form, for what knows its fields by name alone. */
export type AnyForm = BoundForm<Record<string, unknown>>

const Surrounding = createContext<AnyForm | null>(null)

export type FormProps<Values extends object> = {
  form: BoundForm<Values>
  /** Gets the values once they are right. */
  onSubmit?: (values: Values) => unknown
  /** Gets what is wrong, by field. The errors show by themselves, and the first wrong field has the focus. */
  onRefused?: (failures: Failures) => unknown
}

/**
 * Hands a form down to its controls. `FormContainer` is one already. A form that stands inside another is sent together
 * with it, and either both are right or neither goes on.
 */
export function Form<Values extends object>({
  form,
  onSubmit,
  onRefused,
  children,
}: FormProps<Values> & { children?: ReactNode }) {
  const outer = useContext(Surrounding)
  const { screen } = form
  useLayoutEffect(() => screen.setHandlers({ onSubmit, onRefused }))
  useEffect(() => outer?.screen && screen.joinTo(outer.screen), [screen, outer])
  return <Surrounding value={form as unknown as AnyForm}>{children}</Surrounding>
}

/** The form that a component stands in, if it stands in one. */
export const useSurroundingForm = () => useContext(Surrounding)

/** The same for what can't do without, with the values that it reads there. */
export function useOuterForm<Values extends object = Record<string, unknown>>() {
  const form = useContext(Surrounding)
  if (!form) throw new Error('It stands in no form')
  return form as unknown as BoundForm<Values>
}

/** Sends the form around the component: its errors show, and `onSubmit` runs when there are none. */
export const useSubmit = () => useContext(Surrounding)?.submit

/** Opens a closed part of the form when that is refused for a field in it. */
export function useOpenForErrors(names: readonly AnyFieldName[], open: () => void) {
  const screen = useContext(Surrounding)?.screen
  useEffect(() => screen?.addFold({ names, open }))
}
