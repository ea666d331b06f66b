import type { AnySchema } from 'yup'
import { getFieldValue, fieldsOverlap, withFieldValue, type FieldName, type FieldValue } from './fieldNames'
import type { FormError, FormErrors } from './formStore'
import { validate, type ErrorsByField } from './validate'

/** How a form is validated. */
export type ValidationRules<Values> = {
  /** The form's schema, or a function that returns it for the present values. */
  schema?: AnySchema | ((values: Values) => AnySchema)
  /** Data that the schema's tests read besides the values, as `options.context`. */
  context?: unknown
}

/**
 * Creates the state of a form that is open on a screen: its values, its errors, and which errors are visible. Returns
 * the functions that read and change this state. Pass the schema to `setRules`, because without a schema all values are
 * valid. Call `subscribe` to be notified of changes. The values are never mutated, so `===` shows whether one has
 * changed.
 */
export function createFormModel<Values extends object>(initialValues: Values) {
  let values = initialValues
  let rules: ValidationRules<Values> = {}
  /** The errors that the schema finds. Undefined until they are read. */
  let schemaErrors: ErrorsByField | undefined
  /** The errors that `setError` has set. */
  let manualErrors: ErrorsByField = {}
  /**
   * The controls that `markTouched` was called for, with the time when the user left each, in milliseconds. 0 if they
   * haven't left it, or if its value has changed or a submit has focused it since.
   */
  let touched: Readonly<Record<string, number>> = {}
  let isSubmitted = false
  const listeners = new Set<() => void>()

  function notify() {
    schemaErrors = undefined
    listeners.forEach(listener => listener())
  }

  const form = {
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    getValues: () => values,
    getValue: <Name extends FieldName<Values>>(name: Name) => getFieldValue(values, name) as FieldValue<Values, Name>,

    /**
     * Sets the value of a field. If that changes it, removes the errors that `setError` has set for this field, for its
     * parts and for the field that contains it.
     */
    setValue<Name extends FieldName<Values>>(name: Name, value: FieldValue<Values, Name> | undefined) {
      if (getFieldValue(values, name) === value) return
      values = withFieldValue(values, name, value)
      if (touched[name]) touched = { ...touched, [name]: 0 }
      manualErrors = Object.fromEntries(Object.entries(manualErrors).filter(([other]) => !fieldsOverlap(other, name)))
      notify()
    },

    /**
     * Replaces all values, and removes the errors that `setError` has set. The errors of the schema are hidden until
     * the user leaves their field or submits the form.
     */
    reset(next: Values) {
      values = next
      manualErrors = {}
      touched = {}
      isSubmitted = false
      notify()
    },

    /**
     * Shows an error that the schema can't find, such as a file that is too large or a referral code that the lender
     * doesn't know. The error is visible at once, until the field changes. It doesn't prevent a submit. Without
     * `error`, removes it.
     */
    setError(name: FieldName<Values>, error?: FormError) {
      const { [name]: _old, ...others } = manualErrors
      manualErrors = error ? { ...others, [name]: error } : others
      notify()
    },

    setRules(next: ValidationRules<Values>) {
      if (next.schema === rules.schema && next.context === rules.context) return
      rules = next
      notify()
    },

    /** Returns the errors that the schema finds, by field name, visible or not. */
    getErrors() {
      const { schema, context } = rules
      schemaErrors ??= schema ? validate(typeof schema === 'function' ? schema(values) : schema, values, context) : {}
      return schemaErrors
    },

    /**
     * Returns the error of a field if it is visible. An error that the schema finds becomes visible when the user
     * leaves the control of the field `controlName`, or submits the form.
     */
    getVisibleError(name: string, controlName = name): FormError | undefined {
      return manualErrors[name] ?? (isSubmitted || controlName in touched ? form.getErrors()[name] : undefined)
    },

    /**
     * Makes the error of a field visible. `leftAt` is the time if the user has just left its control. Without it, phones
     * don't announce the error.
     */
    markTouched(name: string, leftAt = 0) {
      touched = { ...touched, [name]: leftAt }
      notify()
    },

    /**
     * Returns when the user left the control of a field, in milliseconds. Returns 0 if they haven't, or if the value
     * has changed or a submit has focused the control since.
     */
    getLeftAt: (name: string) => touched[name] ?? 0,

    /** Makes the errors of all fields visible, until the next `reset`. Returns true if there are none. */
    validateAll() {
      isSubmitted = true
      notify()
      return Object.keys(form.getErrors()).length === 0
    },

    /** Returns whether errors of the schema may be visible: a field was left, or the form was submitted. */
    mayShowErrors: () => !!rules.schema && (isSubmitted || Object.keys(touched).length > 0),
  }
  return form
}

export type FormModel<Values extends object> = ReturnType<typeof createFormModel<Values>>

/**
 * Converts errors by field name into an object that is nested like the form's values. The error of 'docs.proof' becomes
 * `{ docs: { proof: error } }`. If 'docs' has an error too, the error of 'docs.proof' is left out.
 */
export const toNestedErrors = (errorsByField: ErrorsByField): FormErrors =>
  Object.entries(errorsByField).reduce<FormErrors>((errors, [name, error]) => {
    const isWithin = Object.keys(errorsByField).some(other => other !== name && `${name}.`.startsWith(`${other}.`))
    return isWithin ? errors : withFieldValue(errors, name, error)
  }, {})
