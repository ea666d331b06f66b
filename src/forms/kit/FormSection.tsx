import { View, type ViewProps } from 'react-native'
import { makeStyle } from '@/ui/dimensions'

type FormSectionProps = ViewProps & {
  /** On a tablet, as wide as a form and in the middle. */
  useFormWidth?: boolean
}

/** Keeps its children clear of a phone's edges. On a tablet the form container does. */
export function FormSection({ useFormWidth = false, testID = 'form-section', style, ...rest }: FormSectionProps) {
  const styles = useStyle()
  return <View {...rest} testID={testID} style={[styles.section, useFormWidth && styles.formWidth, style]} />
}

const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  section: { paddingHorizontal: isTablet ? 0 : 20 },
  formWidth: isTablet ? { width: formWidth, alignSelf: 'center' } : {},
}))
