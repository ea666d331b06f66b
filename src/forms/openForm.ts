import type { AnySchema } from 'yup'
import { readField, touches, writeField, type FieldName, type FieldValue } from './fieldNames'
import type { FormError, FormErrors } from './formStore'
import { validate, type Failures } from './validate'

export type Rules<Values> = {
  schema?: AnySchema | ((values: Values) => AnySchema)
  /** What rules may read beside the values. */
  context?: unknown
}

/**
 * A form as it is filled in on a screen. Nothing in it changes in place: whoever read a value can tell by it alone
 * whether it is still the same. What the rules say always belongs to the present values, and is worked out when somebody
 * asks.
 */
export function createOpenForm<Values extends object>(first: Values) {
  let values = first
  let rules: Rules<Values> = {}
  let failures: Failures | undefined
  let remarks: Failures = {}
  let left: readonly string[] = []
  let isSent = false
  const listeners = new Set<() => void>()

  function tell() {
    failures = undefined
    listeners.forEach(listener => listener())
  }

  const form = {
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    getValues: () => values,
    getValue: <Name extends FieldName<Values>>(name: Name) => readField(values, name) as FieldValue<Values, Name>,

    /** Sets a field, from its own control or from elsewhere, as a picker does. */
    setValue<Name extends FieldName<Values>>(name: Name, value: FieldValue<Values, Name> | undefined) {
      if (readField(values, name) === value) return
      values = writeField(values, name, value)
      remarks = Object.fromEntries(Object.entries(remarks).filter(([remark]) => !touches(remark, name)))
      tell()
    },

    /** Begins anew with these values: nothing counts as wrong until somebody has been there. */
    reset(next: Values) {
      values = next
      remarks = {}
      left = []
      isSent = false
      tell()
    },

    /**
     * Says what no rule can know of a field, such as that a file is too large or that the lender knows no such code. It
     * shows at once, until the field changes. It keeps nobody from sending the form.
     */
    setError(name: FieldName<Values>, error?: FormError) {
      const { [name]: _former, ...others } = remarks
      remarks = error ? { ...others, [name]: error } : others
      tell()
    },

    setRules(next: Rules<Values>) {
      if (next.schema === rules.schema && next.context === rules.context) return
      rules = next
      tell()
    },

    /** What the rules say, by field, whether it shows or not. */
    getFailures() {
      const { schema, context } = rules
      failures ??= schema ? validate(typeof schema === 'function' ? schema(values) : schema, values, context) : {}
      return failures
    },

    /** What a field says. The rules wait until its control was left or the form was sent. */
    getError(name: string, control = name): FormError | undefined {
      return remarks[name] ?? (isSent || left.includes(control) ? form.getFailures()[name] : undefined)
    },

    /** Somebody was at the field and went on. */
    leave(name: string) {
      if (left.includes(name)) return
      left = [...left, name]
      tell()
    },

    /** From now on every field says what is wrong with it. True when nothing is. */
    send() {
      isSent = true
      tell()
      return Object.keys(form.getFailures()).length === 0
    },

    /** Whether anybody has looked at the errors, or could have. */
    isJudged: () => !!rules.schema && (isSent || left.length > 0),
  }
  return form
}

export type OpenForm<Values extends object> = ReturnType<typeof createOpenForm<Values>>

/** As the store keeps them. A record that is wrong itself says so alone. */
export const toFormErrors = (failures: Failures): FormErrors =>
  Object.entries(failures).reduce<FormErrors>((errors, [name, error]) => {
    const isWithin = Object.keys(failures).some(other => other !== name && `${name}.`.startsWith(`${other}.`))
    return isWithin ? errors : writeField(errors, name, error)
  }, {})
