import { StyleSheet } from 'react-native'
import { Text, type TextProps } from '@/ui/Text'

export const FormHeading = ({ text = '', size = 16, style, ...rest }: TextProps & { text?: string }) => (
  <Text role="heading" variant="bold" align="center" size={size} {...rest} style={[styles.heading, style]}>
    {text}
  </Text>
)

const styles = StyleSheet.create({
  heading: { marginBottom: 16 },
})
