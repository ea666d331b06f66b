type Inner<Name extends string | number, Value> = `${Name}` | `${Name}.${FieldName<NonNullable<Value>>}`

/** Names a field of a form, however deep it lies: 'floor', 'marketingOptOut.mail', 'relatives.0.name'. */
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

/** What the field of that name holds. */
export type FieldValue<Values, Name extends string> = Name extends `${infer Head}.${infer Rest}`
  ? FieldValue<NonNullable<Member<Values, Head>>, Rest>
  : Member<Values, Name>

type Node = Record<string, unknown> | undefined

export const readField = (values: unknown, name: string): unknown =>
  name.split('.').reduce((node, part) => (node as Node)?.[part], values)

/** The values with another one in that place. What was there stays as it is. */
export function writeField<Values>(values: Values, name: string, value: unknown): Values {
  const [head = '', ...rest] = name.split('.')
  const inner = rest.length ? writeField((values as Node)?.[head], rest.join('.'), value) : value
  if (Array.isArray(values) || (!values && /^\d+$/.test(head))) {
    const list = [...((values as unknown[] | undefined) ?? [])]
    list[Number(head)] = inner
    return list as Values
  }
  return { ...values, [head]: inner }
}

/** Whether one of the names is the other, lies in it or holds it. */
export const touches = (one: string, other: string) =>
  `${one}.`.startsWith(`${other}.`) || `${other}.`.startsWith(`${one}.`)
