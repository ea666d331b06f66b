import { useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useMemo, useRef } from 'react'
import {
  set,
  useForm as useFormInstance,
  type DefaultValues,
  type FieldErrors,
  type FieldValues,
  type Resolver,
} from 'react-hook-form'
import type { AnySchema } from 'yup'
import { UPDATE_FORM, useFormDispatch, useFormState, type FormError, type FormErrors } from './formStore'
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
  context?: object
}

const NOTHING = {}

/**
 * One form instance for a screen, tied to an entry of the form store. A field's error shows once the field was left or
 * the form was sent; from then on each change is judged at once.
 */
export function useForm<Values extends FieldValues = FieldValues>(options: Options<Values>) {
  const { formId, toFormId = formId, updateOnBlur = true, schema, context } = options
  const stored = useFormState<Values>(formId)
  const dispatch = useFormDispatch()
  const navigation = useNavigation()
  const latestErrors = useRef<FieldErrors>(NOTHING)

  const resolver: Resolver<Values> | undefined = schema && (async (values, given) => {
    const failures = validate(typeof schema === 'function' ? schema(values) : schema, values, given as object)
    const errors = {}
    for (const [path, error] of Object.entries(failures)) set(errors, path, toFieldError(error))
    return { values, errors }
  })

  const values = stored?.values ?? (NOTHING as Values)
  const form = useFormInstance<Values>({
    defaultValues: values as DefaultValues<Values>,
    values,
    errors: useMemo(() => toFieldErrors(stored?.errors) as FieldErrors<Values>, [stored?.errors]),
    resolver,
    context,
    mode: 'onTouched',
  })

  useEffect(
    () => form.subscribe({ formState: { errors: true }, callback: ({ errors }) => void (latestErrors.current = errors ?? NOTHING) }),
    [form],
  )

  const updateForm = useCallback(
    (name = toFormId) =>
      dispatch({
        type: UPDATE_FORM,
        payload: { id: name, data: { values: form.getValues(), errors: toFormErrors(latestErrors.current) } },
      }),
    [dispatch, form, toFormId],
  )

  useEffect(
    () => (updateOnBlur ? navigation.addListener('blur', () => updateForm()) : undefined),
    [navigation, updateForm, updateOnBlur],
  )

  return { ...form, updateForm }
}

export type BoundForm<Values extends FieldValues = FieldValues> = ReturnType<typeof useForm<Values>>

/** The form library keeps an error's words in `message`; ours may need values for their places, so it keeps both. */
const toFieldError = (error: FormError) => ({ type: 'rule', message: error as string })

const isFormError = (error: FormErrors[string]): error is FormError =>
  typeof error === 'string' || typeof error?.key === 'string'

const toFieldErrors = (errors: FormErrors = {}): object =>
  Object.fromEntries(
    Object.entries(errors).map(([name, error]) => [
      name,
      error && (isFormError(error) ? toFieldError(error) : toFieldErrors(error)),
    ]),
  )

function toFormErrors(errors: object): FormErrors {
  return Object.fromEntries(
    Object.entries(errors)
      .filter(([name, error]) => error && name !== 'ref')
      .map(([name, error]) => [name, 'type' in error ? (error.message as FormError) : toFormErrors(error)]),
  )
}
