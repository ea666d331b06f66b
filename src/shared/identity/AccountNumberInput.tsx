import type { ComponentProps } from 'react'
import { FormInput } from '@/forms/inputs/FormInput'
import { useWayOn } from './useWayOn'

const LENGTH = 11

/** A loan account number, or a user name, which is no longer. */
export function AccountNumberInput(props: Omit<ComponentProps<typeof FormInput>, 'name' | 'ref' | 'onChangeText'>) {
  const { ref, goOn } = useWayOn()
  return (
    <FormInput {...props} name="loanAccountNo" ref={ref} onChangeText={({ length }) => length >= LENGTH && goOn()} />
  )
}
