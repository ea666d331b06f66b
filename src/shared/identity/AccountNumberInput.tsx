import type { ComponentProps } from 'react'
import type { AnyFieldName } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { useWayOn } from './useWayOn'

const LENGTH = 11

type AccountNumberInputProps = Omit<ComponentProps<typeof FormInput>, 'name' | 'ref'> & { name?: AnyFieldName }

/** A loan account number, or a user name or reference, which is no longer. */
export function AccountNumberInput({ name = 'loanAccountNo', onChangeText, ...rest }: AccountNumberInputProps) {
  const { ref, goOn } = useWayOn()
  return (
    <FormInput
      {...rest}
      name={name}
      ref={ref}
      onChangeText={typed => {
        onChangeText?.(typed)
        if (typed.length >= LENGTH) goOn()
      }}
    />
  )
}
