import { accountNumberDisplayFormat, bankNameDisplayFormat } from '@/core/helpers/formats'
import { textKey, type Translate } from '@/i18n/translator'

/** One choice of a list: the field stores its value and shows its label, a translation key. */
export type DropdownOption = Readonly<Record<string, unknown>>

/** How to read options of another shape. */
export type OptionShape = {
  /** The field that holds the value. */
  valueKey?: string
  /** The field that holds the label. It is shown as it is. */
  labelKey?: string
  formatType?: 'L_ACC_NO' | 'BANK_LABEL'
}

const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '')

export const valueOf = (option: DropdownOption, { valueKey = 'value' }: OptionShape) => textOf(option[valueKey])

export function labelOf(option: DropdownOption, { labelKey, formatType }: OptionShape, t: Translate) {
  if (formatType === 'BANK_LABEL') return bankNameDisplayFormat(option)
  const label = labelKey ? textOf(option[labelKey]) : t(textKey(textOf(option.label)))
  return formatType === 'L_ACC_NO' ? accountNumberDisplayFormat(label) : label
}
