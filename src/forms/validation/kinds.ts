import * as yup from 'yup'
import type { TextKey, TextValues } from '@/i18n/translator'

/** What the customer reads: a text of the tables, or a sentence that stands for itself. */
type Words = TextKey | `${string} ${string}`
export type Message = Words | { key: TextKey; options: TextValues }

type Condition<Self> = {
  /** The sibling's value, or a question about the values of all the siblings named. */
  is: unknown
  then: (rule: Self) => yup.ISchema<unknown>
}

/**
 * The library's rules as far as forms need them, with messages that the compiler looks up. A field reports the first of
 * its rules that fails. Without a value only `required` and `test` are asked.
 */
interface Rule<Value> extends yup.ISchema<Value | undefined> {
  required(says: Message): this
  optional(): this
  when(siblings: string | string[], condition: Condition<this>): this
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- the siblings' values, each of its own kind
  when(siblings: string[], choose: (values: any[], rule: this) => yup.ISchema<unknown>): this
  test(
    name: string,
    says: Message | ((failure: { value?: Value }) => Message),
    passes: (value: Value | undefined, form: yup.TestContext) => boolean,
  ): this
}
interface TextRule extends Rule<string> {
  trim(): this
  matches(pattern: RegExp, says?: Words): this
  min(length: number, says: Message): this
  max(length: number, says?: Message): this
  oneOf(texts: yup.Reference[], says: Message): this
}
interface NumberRule extends Rule<number> {
  typeError(says: Message): this
  min(limit: number, says: Message): this
  max(limit: number, says: Message): this
}
interface FlagRule extends Rule<boolean> {
  isTrue(says: Message): this
}
type ValuesOf<Fields> = { [Name in keyof Fields]?: Fields[Name] extends yup.ISchema<infer Value> ? Value : never }
interface RecordRule<Fields> extends Rule<ValuesOf<Fields>> {
  default(values: undefined): this
}

// The only rule that some fields leave without words of their own.
yup.setLocale({ string: { max: ({ max }) => ({ key: 'common:too_long', options: { max } }) satisfies Message } })

export const text: () => TextRule = yup.string
export const number = (): NumberRule => yup.number().typeError('loanRequest:form_error_invalid_amount_format')
export const flag: () => FlagRule = yup.boolean
export const anything: () => Rule<unknown> = yup.mixed
export const list: <Item>(item: yup.ISchema<Item>) => Rule<Item[]> = yup.array
/** Without a value it counts as a record whose fields have none, so that they are judged. */
export const record = yup.object as <Fields extends yup.ObjectShape>(fields: Fields) => RecordRule<Fields>
/** The rules of a whole form. */
export const form = yup.object
export const { ref } = yup
