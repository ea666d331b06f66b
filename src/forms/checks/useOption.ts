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
 * Connects one option of a question with its form field. `checked` is whether the option is chosen. Call `choose` when
 * the option is pressed: it changes the field, calls `onPressOption` and closes the keyboard. If the option was chosen
 * already, the press clears the field, unless `unselect` is false.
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
