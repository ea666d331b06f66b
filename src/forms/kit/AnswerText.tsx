import type { StyleProp, TextStyle } from 'react-native'
import { COLORS } from '@/ui/colors'
import { useAnswerFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'

type AnswerTextProps = {
  isRefusal: boolean
  /** Browsers move the keyboard's focus to the text if no control of the page has had it. Default: true. */
  isInitialFocus?: boolean
  children?: string
  style?: StyleProp<TextStyle>
}

/**
 * Shows whether something was accepted, such as a code or a document. Screen readers read it as soon as the loading
 * overlay or the popup has closed.
 */
export const AnswerText = ({ isRefusal, isInitialFocus = true, ...rest }: AnswerTextProps) => (
  <Text
    {...useAnswerFocus(isInitialFocus)}
    role={isRefusal ? 'alert' : 'status'}
    size={12}
    color={isRefusal ? COLORS.primary : COLORS.secondary}
    {...rest}
  />
)
