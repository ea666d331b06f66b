import { createContext, useContext, useEffect, useLayoutEffect, type ReactNode } from 'react'
import type { AnyFieldName } from './formValues'
import type { BoundForm } from './useForm'
import type { ErrorsByField } from './validate'

/** A form whose field names and values the compiler doesn't check. */
export type AnyForm = BoundForm<Record<string, unknown>>

const Surrounding = createContext<AnyForm | null>(null)

export type FormProps<Values extends object> = {
  form: BoundForm<Values>
  /** Called with the values after a submit that found no errors, neither here nor in forms submitted together. */
  onSubmit?: (values: Values) => unknown
  /**
   * Called with this form's errors after a submit that found any in it. The form itself shows them and focuses the
   * first invalid field.
   */
  onInvalid?: (errors: ErrorsByField) => unknown
}

/**
 * Provides a form to the controls in it. `FormContainer` includes this component. A form inside another one is
 * submitted together with it: `onSubmit` is called only when both have no errors.
 */
export function Form<Values extends object>({
  form,
  onSubmit,
  onInvalid,
  children,
}: FormProps<Values> & { children?: ReactNode }) {
  const outer = useContext(Surrounding)
  const { controller } = form
  useLayoutEffect(() => controller.setHandlers({ onSubmit, onInvalid }))
  useEffect(() => outer?.controller && controller.joinOuterForm(outer.controller), [controller, outer])
  return <Surrounding value={form as unknown as AnyForm}>{children}</Surrounding>
}

/** Returns the form around the component, or null if there is none. */
export const useOptionalFormContext = () => useContext(Surrounding)

/**
 * Returns the form that surrounds the component. Throws if there is none. Pass the type of the form's values as
 * `Values`. The compiler can't check that it is the right one.
 */
export function useFormContext<Values extends object = Record<string, unknown>>() {
  const form = useContext(Surrounding)
  if (!form) throw new Error('It stands in no form')
  return form as unknown as BoundForm<Values>
}

/**
 * Returns a function that submits the form around the component. The function shows the errors, or calls the form's
 * `onSubmit` if there are none. Returns undefined outside a form.
 */
export const useSubmitForm = () => useContext(Surrounding)?.submit

/**
 * Calls `expand` when a submit of the surrounding form finds an error in one of the fields `names`. Use it in a section
 * that can be collapsed, so that the section doesn't hide the error. `names` must list nested fields too: 'docs'
 * doesn't cover 'docs.workProof'.
 */
export function useExpandOnErrors(names: readonly AnyFieldName[], expand: () => void) {
  const screen = useContext(Surrounding)?.controller
  useEffect(() => screen?.addCollapsible({ names, expand }))
}
