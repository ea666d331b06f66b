import { MOBILE_MASK } from './mask'
import { PrefixedInput, type PrefixedInputProps } from './PrefixedInput'

/** Shows a field for a Hong Kong mobile number, in two groups of four digits. */
export const MobileInput = (props: PrefixedInputProps) => (
  <PrefixedInput
    autoComplete="tel-national"
    // iOS has no type for numbers without a country code.
    textContentType="telephoneNumber"
    {...props}
    prefix="+852"
    mask={MOBILE_MASK}
    testID={`${props.name}__mobileInput`}
  />
)
