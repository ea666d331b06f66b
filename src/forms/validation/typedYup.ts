import * as yup from 'yup'
import type { TextKey, TextValues } from '@/i18n/translator'

/** The text of an error: a translation key, or a sentence that isn't translated. */
type MessageText = TextKey | `${string} ${string}`
/** The text of an error, or a translation key with the values of its placeholders. */
export type Message = MessageText | { key: TextKey; options: TextValues }

type Condition<Self> = {
  /** The value that the sibling must have, or a function that checks the values of all siblings. */
  is: unknown
  /** Returns the rule that applies if the condition is met. */
  then: (rule: Self) => yup.ISchema<unknown>
}

/**
 * The part of yup that forms need, typed so that the compiler checks the translation keys. A field reports the first of
 * its rules that fails. For a field without a value, only `required` and `test` are checked.
 */
interface Rule<Value> extends yup.ISchema<Value | undefined> {
  required(message: Message): this
  optional(): this
  when(siblings: string | string[], condition: Condition<this>): this
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- the siblings' values, each of another type
  when(siblings: string[], choose: (values: any[], rule: this) => yup.ISchema<unknown>): this
  test(
    name: string,
    message: Message | ((failure: { value?: Value }) => Message),
    passes: (value: Value | undefined, form: yup.TestContext) => boolean,
  ): this
}
interface TextRule extends Rule<string> {
  trim(): this
  matches(pattern: RegExp, message?: MessageText): this
  min(length: number, message: Message): this
  max(length: number, message?: Message): this
  oneOf(texts: yup.Reference[], message: Message): this
}
interface NumberRule extends Rule<number> {
  typeError(message: Message): this
  min(limit: number, message: Message): this
  max(limit: number, message: Message): this
}
interface FlagRule extends Rule<boolean> {
  isTrue(message: Message): this
}
type ValuesOf<Fields> = { [Name in keyof Fields]?: Fields[Name] extends yup.ISchema<infer Value> ? Value : never }
interface RecordRule<Fields> extends Rule<ValuesOf<Fields>> {
  default(values: undefined): this
}

// Some fields use `max` without a message.
yup.setLocale({ string: { max: ({ max }) => ({ key: 'common:too_long', options: { max } }) satisfies Message } })

/** Creates a rule for a text. */
export const text: () => TextRule = yup.string
/** Creates a rule for a number. It accepts a text such as "12" too. */
export const number = (): NumberRule => yup.number().typeError('loanRequest:form_error_invalid_amount_format')
/** Creates a rule for true or false. */
export const flag: () => FlagRule = yup.boolean
/** Creates a rule for a value of any type. */
export const anyValue: () => Rule<unknown> = yup.mixed
/** Creates a rule for an array. */
export const list: <Item>(item: yup.ISchema<Item>) => Rule<Item[]> = yup.array
/** Creates a rule for a nested object. If it has no value, its fields are checked as if they were empty. */
export const record = yup.object as <Fields extends yup.ObjectShape>(fields: Fields) => RecordRule<Fields>
/** Creates the schema of a whole form. */
export const form = yup.object
/** Refers to another field of the same form. */
export const { ref } = yup
