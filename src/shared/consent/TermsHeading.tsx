/*
 * Shows a bold heading for terms, which is empty if the title is missing.
 */
import { Text, type TextProps } from '@/ui/Text'

export const TermsHeading = ({ title = '', align = 'left' }: { title?: string | null } & Pick<TextProps, 'align'>) => (
  <Text role="heading" variant="bold" size={16} align={align} style={{ marginBottom: 10 }}>
    {title}
  </Text>
)
