import type { ReactNode } from 'react'
import { View, type ViewProps } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { TextButton } from '@/ui/buttons/TextButton'

type AgreementFooterProps = ViewProps & {
  /** The button to agree. */
  agree: ReactNode
  /** The label of the button to disagree. Without a label there is no such button. */
  disagreeText?: string
  onDisagree: () => void
}

/** Shows a button to agree with a text, and below it one to disagree. */
export function AgreementFooter({ agree, disagreeText, onDisagree, ...rest }: AgreementFooterProps) {
  const style = useStyle()
  return (
    <View {...rest} style={style.footer}>
      {agree}
      {disagreeText !== undefined && (
        <TextButton
          label={disagreeText}
          labelVariant="bold"
          labelColor={COLORS.gray_600}
          uppercase
          testID="disagreeButton"
          onPress={onDisagree}
        />
      )}
    </View>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  footer: {
    paddingVertical: 16,
    paddingHorizontal: isTablet ? 0 : 20,
    backgroundColor: COLORS.white,
    ...(isTablet && { width: formWidth, alignSelf: 'center' }),
  },
}))
