import type { AnySchema } from 'yup'
import { validate, type ErrorsByField } from '../../validate'

/**
 * Defines a Jest test of a form's schema. The values `good` must be valid. Each case changes some of them, and lists
 * the errors that the schema must then report, by field name.
 */
export function testSchema(
  name: string,
  schema: AnySchema,
  good: object,
  cases: [change: object, failures: ErrorsByField][],
  context?: unknown,
) {
  const validateWith = (change: object) => validate(schema, { ...good, ...change }, context)
  test(`${name}: accepts valid values and reports the errors of invalid ones`, () => {
    expect(validateWith({})).toEqual({})
    expect(cases.map(([change]) => [change, validateWith(change)])).toEqual(cases)
  })
}

/** The valid number of an identity card. */
export const HKID = { idNum: 'A123456', checksum: '3' }
/** A number with a wrong check character. */
export const WRONG_HKID = { idNum: 'A123456', checksum: '4' }
/** Returns a text of this many letters. */
export const letters = (count: number) => 'a'.repeat(count)
