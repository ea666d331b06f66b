import { dismissKeyboard } from '@/platform/keyboard'
import type { AnyFieldName } from '../formValues'
import { useField } from '../useField'

export type OptionValue = string | number | boolean

export type OptionRule = {
  name: AnyFieldName
  /** What the field holds once this is chosen. Without it the option is a yes or no by itself. */
  value?: OptionValue
  /** Choosing a chosen option takes the choice back. */
  unselect?: boolean
  onPressOption?: (value: OptionValue) => void
}

/** One of several answers to a question. */
export function useOption({ name, value, unselect = true, onPressOption }: OptionRule) {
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
