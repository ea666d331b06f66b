import type { StyleProp, TextStyle } from 'react-native'
import { COLORS } from '@/ui/colors'
import { useAnswerFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'

type AnswerTextProps = { isRefusal: boolean; children?: string; style?: StyleProp<TextStyle> }

/**
 * Shows what the lender has answered about a field, such as whether a code is valid. Screen readers read it when the
 * loading overlay has closed.
 */
export const AnswerText = ({ isRefusal, ...rest }: AnswerTextProps) => (
  <Text
    {...useAnswerFocus()}
    role={isRefusal ? 'alert' : 'status'}
    size={12}
    color={isRefusal ? COLORS.primary : COLORS.secondary}
    {...rest}
  />
)
