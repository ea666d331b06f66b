import type { AnySchema } from 'yup'
import { validate, type Failures } from '../../validate'

/** A filled form that passes, and what it reports once some of its fields hold something else. */
export function testForm(
  name: string,
  schema: AnySchema,
  good: object,
  cases: [change: object, failures: Failures][],
  context?: unknown,
) {
  const judge = (change: object) => validate(schema, { ...good, ...change }, context)
  test(name, () => {
    expect(judge({})).toEqual({})
    expect(cases.map(([change]) => [change, judge(change)])).toEqual(cases)
  })
}

export const HKID = { idNum: 'A123456', checksum: '3' }
/** Its check character is wrong. */
export const WRONG_HKID = { idNum: 'A123456', checksum: '4' }
export const letters = (count: number) => 'a'.repeat(count)
