import { ValidationError, type AnySchema } from 'yup'
import type { FormError } from './formStore'

/** What a rule says when it fails, by the field's name: 'districtAndArea', 'relatives.0.name'. */
export type Failures = Record<string, FormError>

/** Judges the values of one form. An empty text counts as no value, however deep it lies. */
export function validate(schema: AnySchema, values: unknown, context?: unknown): Failures {
  try {
    schema.validateSync(withoutEmptyTexts(values), { abortEarly: false, disableStackTrace: true, context })
    return {}
  } catch (failure) {
    if (!ValidationError.isError(failure)) throw failure
    const failures: Failures = {}
    // Rules run in their order, and a field reports the first that fails.
    for (const { path = '', message } of failure.inner) failures[path.replace(/\[(\d+)\]/g, '.$1')] ??= message
    return failures
  }
}

function withoutEmptyTexts(value: unknown): unknown {
  if (value === '' || value === null) return undefined
  if (Array.isArray(value)) return value.map(withoutEmptyTexts)
  if (typeof value !== 'object') return value
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, withoutEmptyTexts(inner)]))
}
