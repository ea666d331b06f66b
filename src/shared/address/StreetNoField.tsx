import type { ComponentProps } from 'react'
import { getFirstHouseNumber } from '@/forms/address/shortenAddress'
import { FormInput } from '@/forms/inputs/FormInput'
import type { AddressFieldNames } from './addressFieldNames'

type StreetNoFieldProps = Omit<ComponentProps<typeof FormInput>, 'name'> & { name: AddressFieldNames['streetNo'] }

/** Shows a field for the street number. Of a range such as "12-14" it keeps the first number. */
export const StreetNoField = (props: StreetNoFieldProps) => (
  <FormInput {...props} left maxLength={4} parse={getFirstHouseNumber} />
)
