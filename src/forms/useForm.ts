import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react'
import type { ISchema } from 'yup'
import { useLatestCallback } from '@/ui/useLatestCallback'
import { readField, type FieldName, type FieldValue } from './fieldNames'
import { FormScreen } from './formScreen'
import { formStore, UPDATE_FORM, type FormSlice } from './formStore'
import type { FormId, FormValues } from './formValues'
import { createOpenForm, toFormErrors, type OpenForm, type Rules } from './openForm'

function createBoundForm<Values extends object>(first: Values) {
  const form = createOpenForm(first)
  const screen = new FormScreen(form as unknown as OpenForm<Record<string, unknown>>)
  return { ...form, screen, submit: screen.submit, goTo: screen.goTo as (name: FieldName<Values>) => () => void }
}

/** A form on its screen. It is the same object for as long as the screen lives. */
export type BoundForm<Values extends object> = ReturnType<typeof createBoundForm<Values>>

function useBoundForm<Values extends object>(getFirst: () => Values, rules: Rules<Values>) {
  const [form] = useState(() => createBoundForm(getFirst()))
  useLayoutEffect(() => form.setRules(rules))
  useFocusEffect(useCallback(() => () => form.screen.stay(), [form]))
  return form
}

type StoredForm<Id extends FormId> = Rules<FormValues[Id]> & {
  /** The form in the store that the screen starts from. */
  formId: Id
  /** The form that it writes to, when that is another. */
  toFormId?: FormId
  /** Whether the form is stored when the screen loses focus. An edit screen stores it with its button alone. */
  updateOnBlur?: boolean
}

const NOTHING = {}
const readStored = (id: FormId): FormSlice => formStore.getState()[id] ?? NOTHING

/** A form that outlives its screen, in the form store. Whatever somebody else writes there shows at once. */
export function useForm<Id extends FormId>({
  formId,
  toFormId = formId,
  updateOnBlur = true,
  ...rules
}: StoredForm<Id>) {
  const form = useBoundForm(() => (readStored(formId).values ?? NOTHING) as FormValues[Id], rules)

  // Before what stands in the form fills in anything.
  useLayoutEffect(() => {
    let shown: FormSlice | undefined
    function follow() {
      const stored = readStored(formId)
      if (stored === shown) return
      shown = stored
      if (stored.values !== form.getValues()) form.reset((stored.values ?? NOTHING) as FormValues[Id])
    }
    follow()
    return formStore.subscribe(follow)
  }, [form, formId])

  const updateForm = useCallback(
    (id: FormId = toFormId) => {
      const stored = readStored(formId)
      // Nothing is new. The same page may have opened anew meanwhile, and hold something.
      if (id === formId && stored.values === form.getValues() && !form.isJudged()) return
      const errors = form.isJudged() ? toFormErrors(form.getFailures()) : stored.errors
      formStore.dispatch({
        type: UPDATE_FORM,
        payload: { id, data: { values: form.getValues(), errors: errors ?? {} } },
      })
    },
    [form, formId, toFormId],
  )
  const leave = useLatestCallback(updateOnBlur ? updateForm : undefined)
  useFocusEffect(useCallback(() => leave, [leave]))

  return useMemo(() => ({ ...form, updateForm }), [form, updateForm])
}

type OwnForm<Values> = {
  schema?: ISchema<Values>
  context?: unknown
  initialValues?: Partial<NoInfer<Values>>
}

/** A form of the screen's own: a password, for one, has no place in the store. */
export const useOwnForm = <Values extends object = Record<string, unknown>>({
  initialValues,
  ...rules
}: OwnForm<Values>) => useBoundForm(() => ({ ...initialValues }) as Values, rules as Rules<Values>)

/** A field's value, for a component that is drawn again when that changes, and not otherwise. */
export function useValue<Values extends object, Name extends FieldName<Values>>(
  { subscribe, getValues }: { subscribe: BoundForm<object>['subscribe']; getValues: () => Values },
  name: Name,
) {
  const read = () => readField(getValues(), name) as FieldValue<Values, Name>
  return useSyncExternalStore(subscribe, read, read)
}
