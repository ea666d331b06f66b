import { createContext, useContext, useEffect, useMemo, useRef, type ReactNode } from 'react'
import type { View } from 'react-native'
import { FormProvider, useFormContext, useFormState, type FieldValues } from 'react-hook-form'
import { dismissKeyboard } from '@/platform/keyboard'
import type { BoundForm } from './useForm'

type Region = { view: View; focus: () => void }
type WrongField = Region & { scroll: (view: View) => void }

type FormHandle = {
  submit: () => void
  /** Of the wrong fields that are reported within a moment, the first is shown and gets the focus. */
  showWrong: (field?: WrongField) => void
  /** A sent form was just refused, and its wrong fields are being reported. */
  isReporting: () => boolean
  /** Makes a control known. Gives what takes it away again. */
  add: (region: Region) => () => void
  /** Goes on to the control that follows this text field. */
  focusAfter: (input: Pick<View, 'measureInWindow'>) => void
}

const Handle = createContext<FormHandle | null>(null)

/** Long enough for a hidden part of the form to open. */
const REPORT_IN_MS = 60

type Place = { left: number; top: number; right: number; bottom: number }

const placeOf = (view: Pick<View, 'measureInWindow'>) =>
  new Promise<Place>(resolve =>
    view.measureInWindow((left, top, width, height) =>
      resolve({ left, top, right: left + width, bottom: top + height }),
    ),
  )

/** In the order in which people read. */
async function inOrder<Item extends Region>(regions: Iterable<Item>) {
  const placed = await Promise.all([...regions].map(async region => ({ region, place: await placeOf(region.view) })))
  return placed.sort(({ place: one }, { place: other }) => one.top - other.top || one.left - other.left)
}

function createHandle(submit: () => void): FormHandle {
  const regions = new Set<Region>()
  let wrong: WrongField[] | undefined

  async function showFirst(fields: WrongField[]) {
    const [first] = await inOrder(fields)
    first?.region.scroll(first.region.view)
    first?.region.focus()
  }
  return {
    submit,
    showWrong(field) {
      if (!wrong) {
        wrong = []
        setTimeout(() => {
          void showFirst(wrong ?? [])
          wrong = undefined
        }, REPORT_IN_MS)
      }
      if (field) wrong.push(field)
    },
    isReporting: () => !!wrong,
    add(region) {
      regions.add(region)
      return () => void regions.delete(region)
    },
    async focusAfter(input) {
      const [own, all] = await Promise.all([placeOf(input), inOrder(regions)])
      const next = all.find(
        ({ place }) => place.top >= own.bottom || (place.left >= own.right && place.bottom > own.top),
      )
      if (next) next.region.focus()
      else dismissKeyboard()
    },
  }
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
  const handle = useMemo(
    () => createHandle(() => void handleSubmit(values => latest.current?.(values))()),
    [handleSubmit],
  )
  return (
    <FormProvider {...form}>
      <Handle value={handle}>{children}</Handle>
    </FormProvider>
  )
}

export const useFormHandle = () => useContext(Handle)

/** Sends the form that surrounds the component: its errors show, and `onSubmit` runs when there are none. */
export const useSubmit = () => useFormHandle()?.submit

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
