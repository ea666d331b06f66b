import { MOBILE_MASK } from './mask'
import { PrefixedInput, type PrefixedInputProps } from './PrefixedInput'

/** A Hong Kong mobile number in two groups of four. */
export const MobileInput = (props: PrefixedInputProps) => (
  <PrefixedInput
    autoComplete="tel-national"
    // iPhones know no other.
    textContentType="telephoneNumber"
    {...props}
    prefix="+852"
    mask={MOBILE_MASK}
    testID={`${props.name}__mobileInput`}
  />
)
