import { dismissKeyboard } from '@/platform/keyboard'
import type { AnyFieldName } from '../formValues'
import { useField } from '../useField'

export type OptionValue = string | number | boolean

export type OptionSettings = {
  name: AnyFieldName
  /** The field's value once this option is chosen. Without `value`, the option is a check box: true or false. */
  value?: OptionValue
  /** A press on the chosen option clears the field. Default: true. */
  unselect?: boolean
  /** Called with the field's new value after a press. */
  onPressOption?: (value: OptionValue) => void
}

/**
 * Connects one option of a question with its form field. Without `value`, the option is a check box, and each press
 * switches the field between true and false. Returns the `field` and:
 * - `checked`: whether the option is chosen
 * - `choose`: handles a press. Stores `value`, or '' if this `value` was chosen already. With `unselect` false,
 *   a chosen `value` stays chosen. Each press calls `onPressOption` with the new value of the field.
 */
export function useOption({ name, value, unselect = true, onPressOption }: OptionSettings) {
  const field = useField<OptionValue>(name)
  const checked = value === undefined ? !!field.value : field.value === value
  return {
    field,
    checked,
    choose() {
      const next = value === undefined ? !field.value : checked && unselect ? '' : value
      field.choose(next)
      onPressOption?.(next)
      dismissKeyboard()
    },
  }
}
