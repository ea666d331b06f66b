import { dollarMask, readDollars } from './mask'
import { PrefixedInput, type PrefixedInputProps } from './PrefixedInput'

/** An amount whose thousands are set apart while it is typed. `maxLength` counts the separators too. */
export const DollarInput = ({ maxLength, ...rest }: PrefixedInputProps) => (
  <PrefixedInput
    {...rest}
    prefix="HK$"
    mask={dollarMask(maxLength)}
    read={readDollars}
    testID={`${rest.name}___dollarInput`}
  />
)
