import { ValidationError, type AnySchema } from 'yup'
import type { FormError } from './formStore'

/** The error of each invalid field, by field name: 'districtAndArea', 'relatives.0.name'. */
export type ErrorsByField = Record<string, FormError>

/**
 * Validates the values of a form. Returns the first error of each invalid field, by field name, or an empty object if
 * all are valid. An empty text or null counts as no value, in nested fields too. `context` is data that the schema's
 * tests can read.
 */
export function validate(schema: AnySchema, values: unknown, context?: unknown): ErrorsByField {
  try {
    schema.validateSync(withoutEmptyTexts(values), { abortEarly: false, disableStackTrace: true, context })
    return {}
  } catch (error) {
    if (!ValidationError.isError(error)) throw error
    const errors: ErrorsByField = {}
    // A field may break several rules, which come in their order. It reports the first.
    for (const { path = '', message } of error.inner) errors[path.replace(/\[(\d+)\]/g, '.$1')] ??= message
    return errors
  }
}

function withoutEmptyTexts(value: unknown): unknown {
  if (value === '' || value === null) return undefined
  if (Array.isArray(value)) return value.map(withoutEmptyTexts)
  if (typeof value !== 'object') return value
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, withoutEmptyTexts(inner)]))
}
