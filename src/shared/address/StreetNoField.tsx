import type { ComponentProps } from 'react'
import { firstNumber } from '@/forms/address/shortenAddress'
import { FormInput } from '@/forms/inputs/FormInput'
import type { AddressNames } from './addressNames'

type StreetNoFieldProps = Omit<ComponentProps<typeof FormInput>, 'name'> & { name: AddressNames['streetNo'] }

/** The number of a house, beside its street. */
export const StreetNoField = (props: StreetNoFieldProps) => (
  <FormInput {...props} left maxLength={4} read={firstNumber} />
)
