import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react'
import type { ISchema } from 'yup'
import { useLatestCallback } from '@/ui/useLatestCallback'
import { getFieldValue, type FieldName, type FieldValue } from './fieldNames'
import { FormController } from './formController'
import { formStore, UPDATE_FORM, type FormSlice } from './formStore'
import type { FormId, FormValues } from './formValues'
import { createFormModel, toNestedErrors, type FormModel, type ValidationRules } from './formModel'

function createBoundForm<Values extends object>(initialValues: Values) {
  const form = createFormModel(initialValues)
  const controller = new FormController(form as unknown as FormModel<Record<string, unknown>>)
  return {
    ...form,
    controller,
    submit: controller.submit,
    goToField: controller.goToField as (name: FieldName<Values>) => () => void,
  }
}

/** A form that is open on a screen: its values, its errors, and the functions to change and submit it. */
export type BoundForm<Values extends object> = ReturnType<typeof createBoundForm<Values>>

function useBoundForm<Values extends object>(getInitialValues: () => Values, rules: ValidationRules<Values>) {
  const [form] = useState(() => createBoundForm(getInitialValues()))
  useLayoutEffect(() => form.setRules(rules))
  useFocusEffect(useCallback(() => () => form.controller.cancelScheduled(), [form]))
  return form
}

type StoredFormOptions<Id extends FormId> = ValidationRules<FormValues[Id]> & {
  /** The stored form with which the screen starts. */
  formId: Id
  /** The stored form that gets the user's changes. Default: `formId`. */
  toFormId?: FormId
  /**
   * Stores the form when the screen loses focus. Default: true. With false, only `updateForm` stores it, as an edit
   * screen does when its button is pressed.
   */
  updateOnBlur?: boolean
}

const NOTHING = {}
const readStored = (id: FormId): FormSlice => formStore.getState()[id] ?? NOTHING

/**
 * Opens the stored form `formId` on a screen, with the `schema` that validates it. Stores the user's changes in
 * `toFormId` when the screen loses focus, even if they are invalid. With `updateOnBlur` false, only `updateForm` stores
 * them. If other code changes the stored form, its new values replace what the user has entered.
 */
export function useForm<Id extends FormId>({
  formId,
  toFormId = formId,
  updateOnBlur = true,
  ...rules
}: StoredFormOptions<Id>) {
  const form = useBoundForm(() => (readStored(formId).values ?? NOTHING) as FormValues[Id], rules)

  // A layout effect runs before the effects of the form's children, which may fill in fields.
  useLayoutEffect(() => {
    let shown: FormSlice | undefined
    function showStored() {
      const stored = readStored(formId)
      if (stored === shown) return
      shown = stored
      if (stored.values !== form.getValues()) form.reset((stored.values ?? NOTHING) as FormValues[Id])
    }
    showStored()
    return formStore.subscribe(showStored)
  }, [form, formId])

  /** Stores the form now. `id` is the stored form to replace. */
  const updateForm = useCallback(
    (id: FormId = toFormId) => {
      const stored = readStored(formId)
      // Nothing has changed. Storing it again would reset what was typed in a newer instance of this screen.
      if (id === formId && stored.values === form.getValues() && !form.mayShowErrors()) return
      const errors = form.mayShowErrors() ? toNestedErrors(form.getErrors()) : stored.errors
      formStore.dispatch({
        type: UPDATE_FORM,
        payload: { id, data: { values: form.getValues(), errors: errors ?? {} } },
      })
    },
    [form, formId, toFormId],
  )
  const onScreenBlur = useLatestCallback(updateOnBlur ? updateForm : undefined)
  useFocusEffect(useCallback(() => onScreenBlur, [onScreenBlur]))

  return useMemo(() => ({ ...form, updateForm }), [form, updateForm])
}

type LocalFormOptions<Values> = {
  schema?: ISchema<Values>
  /** Data that the schema's tests can read besides the values. */
  context?: unknown
  initialValues?: Partial<NoInfer<Values>>
}

/**
 * Opens a form on a screen without storing it: what the user enters is lost when the screen closes. For passwords, for
 * example.
 */
export const useLocalForm = <Values extends object = Record<string, unknown>>({
  initialValues,
  ...rules
}: LocalFormOptions<Values>) => useBoundForm(() => ({ ...initialValues }) as Values, rules as ValidationRules<Values>)

/**
 * Returns the value of the field `name`. The first argument is the form, from `useForm` or `useFormContext`. The
 * component re-renders when this value changes, but not for other fields.
 */
export function useFieldValue<Values extends object, Name extends FieldName<Values>>(
  { subscribe, getValues }: { subscribe: BoundForm<object>['subscribe']; getValues: () => Values },
  name: Name,
) {
  const read = () => getFieldValue(getValues(), name) as FieldValue<Values, Name>
  return useSyncExternalStore(subscribe, read, read)
}
