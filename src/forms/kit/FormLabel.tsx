import { COLORS } from '@/ui/colors'
import { getLabelId } from '../fieldAccessibility'
import { Text, type TextProps } from '@/ui/Text'

type FormLabelProps = Pick<TextProps, 'size' | 'testID' | 'nativeID' | 'style'> & {
  label?: string
  /** The field, if the label is a question with options. Connects them with the label for screen readers. */
  fieldName?: string
}

/** Shows the label above a field. It stays grey if the field is invalid: the error below is enough. */
export const FormLabel = ({ label, fieldName, size = 12, ...rest }: FormLabelProps) =>
  label ? (
    <Text nativeID={fieldName && getLabelId(fieldName)} size={size} color={COLORS.gray_700} {...rest}>
      {label}
    </Text>
  ) : null

export const Label = FormLabel
