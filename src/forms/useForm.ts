import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import {
  set,
  useForm as useFormInstance,
  type DefaultValues,
  type FieldValues,
  type Path,
  type Resolver,
} from 'react-hook-form'
import type { AnySchema } from 'yup'
import { UPDATE_FORM, formStore, useFormState, type FormError, type FormErrors, type FormSlice } from './formStore'
import { validate } from './validate'

type Options<Values> = {
  /** The form in the store that the screen starts from. */
  formId: string
  /** The form that it writes to, when that is another. */
  toFormId?: string
  /** Whether the form is stored when the screen loses focus. An edit screen stores it with its button alone. */
  updateOnBlur?: boolean
  schema?: AnySchema | ((values: Values) => AnySchema)
  /** What rules may read beside the values. */
  context?: unknown
}

/**
 * One form instance for a screen, tied to an entry of the form store. A field's error shows once the field was left or
 * the form was sent; from then on each change is judged at once.
 */
export function useForm<Values extends FieldValues = FieldValues>(options: Options<Values>) {
  const { formId, toFormId = formId, updateOnBlur = true, schema, context } = options
  const stored = useFormState<Values>(formId)

  const resolver: Resolver<Values> | undefined =
    schema &&
    ((values, given) => {
      const failures = validate(typeof schema === 'function' ? schema(values) : schema, values, given)
      const errors = {}
      for (const [path, error] of Object.entries(failures)) set(errors, path, toFieldError(error))
      return { values, errors }
    })

  const form = useFormInstance<Values>({
    defaultValues: stored?.values as DefaultValues<Values>,
    resolver,
    context,
    // Controls ask for judgement themselves, of the whole form at once.
    mode: 'onSubmit',
    reValidateMode: 'onSubmit',
    shouldFocusError: false,
  })
  const { getValues, getErrors, reset, setError } = form

  // The entry that this screen shows. Whatever another writes there takes its place.
  const shown = useRef<FormSlice | undefined>(undefined)
  const isOpen = useRef(false)
  useEffect(() => {
    if (shown.current === stored && isOpen.current) return
    if (isOpen.current) reset((stored?.values ?? {}) as DefaultValues<Values>)
    for (const [path, error] of flatten(stored?.errors)) setError(path as Path<Values>, toFieldError(error))
    shown.current = stored
    isOpen.current = true
  }, [stored, reset, setError])

  const updateForm = (name = toFormId) => {
    const data = { values: copy(getValues()), errors: toFormErrors(getErrors()) }
    formStore.dispatch({ type: UPDATE_FORM, payload: { id: name, data } })
    if (name === formId) shown.current = formStore.getState()[formId]
  }

  const leave = useRef(() => {})
  useEffect(() => {
    leave.current = () => {
      // A flow that ends empties the store and leaves its screens at once: what they held must not come back.
      if (updateOnBlur && formStore.getState()[formId] === shown.current) updateForm()
    }
  })
  useFocusEffect(useCallback(() => () => leave.current(), []))

  /** Sets a field from outside its control, as a picker does. Errors that show are judged anew. */
  const setValue: typeof form.setValue = (...change) => {
    form.setValue(...change)
    void form.trigger()
  }

  return { ...form, setValue, updateForm }
}

export type BoundForm<Values extends FieldValues = FieldValues> = ReturnType<typeof useForm<Values>>

/** The library writes into nested values, and gives every field a place; what the store has must not change. */
function copy<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(copy) as Value
  if (typeof value !== 'object' || !value) return value
  const given = Object.entries(value).filter(([, inner]) => inner !== undefined)
  return Object.fromEntries(given.map(([name, inner]) => [name, copy(inner)])) as Value
}

/** The form library keeps an error's words in `message`; ours may need values for their places, so it keeps both. */
const toFieldError = (error: FormError) => ({ type: 'rule', message: error as string })

const isFormError = (error: FormErrors[string]): error is FormError =>
  typeof error === 'string' || typeof error?.key === 'string'

function flatten(errors: FormErrors = {}, path = ''): [path: string, error: FormError][] {
  return Object.entries(errors).flatMap(([name, error]) => {
    if (!error) return []
    return isFormError(error) ? [[path + name, error]] : flatten(error, `${path}${name}.`)
  })
}

function toFormErrors(errors: object): FormErrors {
  return Object.fromEntries(
    Object.entries(errors)
      .filter(([name, error]) => error && name !== 'ref')
      .map(([name, error]) => [name, 'type' in error ? (error.message as FormError) : toFormErrors(error)]),
  )
}
