type Inner<Name extends string | number, Value> = `${Name}` | `${Name}.${FieldName<NonNullable<Value>>}`

/** The names of a form's fields, nested ones with dots: 'floor', 'marketingOptOut.mail', 'relatives.0.name'. */
export type FieldName<Values> = Values extends readonly (infer Item)[]
  ? Inner<number, Item>
  : Values extends object
    ? { [Name in keyof Values & string]-?: Inner<Name, Values[Name]> }[keyof Values & string]
    : never

type Member<Values, Name extends string> = Values extends readonly (infer Item)[]
  ? Item
  : Name extends keyof Values
    ? Values[Name]
    : never

/** The type of the value in the field `Name`. */
export type FieldValue<Values, Name extends string> = Name extends `${infer Head}.${infer Rest}`
  ? FieldValue<NonNullable<Member<Values, Head>>, Rest>
  : Member<Values, Name>

type Node = Record<string, unknown> | undefined

/** Returns the value of a field. `name` may be nested, as in 'relatives.0.name'. */
export const getFieldValue = (values: unknown, name: string): unknown =>
  name.split('.').reduce((node, part) => (node as Node)?.[part], values)

/**
 * Returns a copy of a form's values in which the field `name` has this value. `name` may be nested, as in
 * 'relatives.0.name'. `values` itself doesn't change.
 */
export function withFieldValue<Values>(values: Values, name: string, value: unknown): Values {
  const [head = '', ...rest] = name.split('.')
  const changed = rest.length ? withFieldValue((values as Node)?.[head], rest.join('.'), value) : value
  if (Array.isArray(values) || (!values && /^\d+$/.test(head))) {
    const list = [...((values as unknown[] | undefined) ?? [])]
    list[Number(head)] = changed
    return list as Values
  }
  return { ...values, [head]: changed }
}

/**
 * Returns whether two names mean the same field, or one field contains the other, as 'docs' contains 'docs.workProof'.
 */
export const fieldsOverlap = (one: string, other: string) =>
  `${one}.`.startsWith(`${other}.`) || `${other}.`.startsWith(`${one}.`)
