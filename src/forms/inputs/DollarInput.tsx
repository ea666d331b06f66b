import { groupedAmountMask, parseWholeDollars } from './mask'
import { PrefixedInput, type PrefixedInputProps } from './PrefixedInput'

/**
 * Shows a field for an amount, with commas between the thousands while it is typed. The form stores the digits of the
 * whole dollars as a text. `maxLength` counts the commas too.
 */
export const DollarInput = ({ maxLength, ...rest }: PrefixedInputProps) => (
  <PrefixedInput
    {...rest}
    prefix="HK$"
    mask={groupedAmountMask(maxLength)}
    parse={parseWholeDollars}
    testID={`${rest.name}___dollarInput`}
  />
)
