import { createContext, useContext, useEffect, useMemo, useRef, type ReactNode } from 'react'
import type { View } from 'react-native'
import { FormProvider, useFormContext, useFormState, type FieldValues } from 'react-hook-form'
import type { BoundForm } from './useForm'

type WrongField = { view: View; scroll: (view: View) => void; focus: () => void }

type FormHandle = {
  submit: () => void
  /** Of the wrong fields that are reported within a moment, the topmost is shown and gets the focus. */
  showWrong: (field?: WrongField) => void
  /** A sent form was just refused, and its wrong fields are being reported. */
  isReporting: () => boolean
}

const Handle = createContext<FormHandle | null>(null)

/** Long enough for a hidden part of the form to open. */
const REPORT_IN_MS = 60

const topOf = (view: View) =>
  new Promise<number>(resolve => view.measureInWindow((_x, top) => resolve(top)))

async function showTopmost(fields: WrongField[]) {
  const tops = await Promise.all(fields.map(({ view }) => topOf(view)))
  const first = fields[tops.indexOf(Math.min(...tops))]
  first?.scroll(first.view)
  first?.focus()
}

export type FormProps<Values extends FieldValues = FieldValues> = {
  form: BoundForm<Values>
  /** Gets the values once they are right. */
  onSubmit?: (values: Values) => unknown
}

/** Hands a form down to its controls. `FormContainer` is one already; this is for forms without a screen of their own. */
export function Form<Values extends FieldValues>({
  form,
  onSubmit,
  children,
}: FormProps<Values> & { children?: ReactNode }) {
  const latest = useRef(onSubmit)
  useEffect(() => {
    latest.current = onSubmit
  })
  const { handleSubmit } = form
  const handle = useMemo<FormHandle>(() => {
    let wrong: WrongField[] | undefined
    return {
      submit: () => void handleSubmit(values => latest.current?.(values))(),
      showWrong(field) {
        if (!wrong) {
          wrong = []
          setTimeout(() => {
            void showTopmost(wrong ?? [])
            wrong = undefined
          }, REPORT_IN_MS)
        }
        if (field) wrong.push(field)
      },
      isReporting: () => !!wrong,
    }
  }, [handleSubmit])
  return (
    <FormProvider {...form}>
      <Handle value={handle}>{children}</Handle>
    </FormProvider>
  )
}

/** Sends the form that surrounds the component: its errors show, and `onSubmit` runs when there are none. */
export const useSubmit = () => useContext(Handle)?.submit

export const useFormHandle = () => useContext(Handle)

/** Opens a hidden part of the form when a sent form is refused for a field in it. */
export function useOpenForErrors(names: readonly string[], open: () => void) {
  const handle = useFormHandle()
  const { getFieldState } = useFormContext()
  const { submitCount } = useFormState()
  useEffect(() => {
    if (!submitCount || !names.some(name => getFieldState(name).error)) return
    handle?.showWrong()
    open()
    // Only sending the form opens it.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [submitCount])
}
