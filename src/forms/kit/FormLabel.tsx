import { COLORS } from '@/ui/colors'
import { labelId } from '../fieldAccess'
import { Text, type TextProps } from '@/ui/Text'

type FormLabelProps = Pick<TextProps, 'size' | 'testID' | 'nativeID' | 'style'> & {
  label?: string
  /** The question that it asks, when the answers are options. */
  fieldName?: string
}

/** The small label above a field. It stays grey when the field is wrong: the message below says so. */
export const FormLabel = ({ label, fieldName, size = 12, ...rest }: FormLabelProps) =>
  label ? (
    <Text nativeID={fieldName && labelId(fieldName)} size={size} color={COLORS.gray_700} {...rest}>
      {label}
    </Text>
  ) : null

export const Label = FormLabel
