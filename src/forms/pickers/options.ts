import { accountNumberDisplayFormat, bankNameDisplayFormat } from '@/core/helpers/formats'
import { textKey, type Translate } from '@/i18n/translator'

/**
 * An option of a list. Unless `OptionFields` say otherwise, it has a `value` and a `label`, which is a translation key.
 */
export type DropdownOption = Readonly<Record<string, unknown>>

/** Where options have their value and their label, and how the label is formatted. */
export type OptionFields = {
  /** The key of the value. Default: `value`. */
  valueKey?: string
  /** The key of the label, which is shown as it is. Default: `label`, which is translated. */
  labelKey?: string
  /** Formats the label as an account number, or makes it from the name and the code of a bank. */
  formatType?: 'L_ACC_NO' | 'BANK_LABEL'
}

const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '')

/** Returns the value of an option as a text. */
export const getOptionValue = (option: DropdownOption, { valueKey = 'value' }: OptionFields) => textOf(option[valueKey])

/**
 * Returns the text that is shown for an option: its `label`, translated by `t`. With `labelKey`, returns the option's
 * field of this name instead, not translated.
 * - `formatType` "L_ACC_NO" formats the text as an account number.
 * - `formatType` "BANK_LABEL" replaces the text by the code and the name of the bank.
 */
export function getOptionLabel(option: DropdownOption, { labelKey, formatType }: OptionFields, t: Translate) {
  if (formatType === 'BANK_LABEL') return bankNameDisplayFormat(option)
  const label = labelKey ? textOf(option[labelKey]) : t(textKey(textOf(option.label)))
  return formatType === 'L_ACC_NO' ? accountNumberDisplayFormat(label) : label
}
