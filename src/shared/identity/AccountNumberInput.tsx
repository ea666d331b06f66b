import type { ComponentProps } from 'react'
import type { AnyFieldName } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { useFocusNext } from './useFocusNext'

const LENGTH = 11

type AccountNumberInputProps = Omit<ComponentProps<typeof FormInput>, 'name' | 'ref'> & { name?: AnyFieldName }

/**
 * Shows a field for a loan account number, a user name or a reference number. After 11 characters the next field gets
 * focus.
 */
export function AccountNumberInput({ name = 'loanAccountNo', onChangeText, ...rest }: AccountNumberInputProps) {
  const { ref, focusNext } = useFocusNext()
  return (
    <FormInput
      {...rest}
      name={name}
      ref={ref}
      onChangeText={typed => {
        onChangeText?.(typed)
        if (typed.length >= LENGTH) focusNext()
      }}
    />
  )
}
