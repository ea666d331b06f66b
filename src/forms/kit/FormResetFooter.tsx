import { memo } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { RefreshIcon } from '@/assets/icons/RefreshIcon'
import { useTexts } from '@/i18n/translator'
import { FloatButton } from '@/ui/buttons/FloatButton'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { useSubmitForm } from '../Form'
import { FooterFrame, FooterHint } from './FooterFrame'
import { NextStep } from './NextStep'
import { ProgressBar } from './ProgressBar'

type FormResetFooterProps = {
  /** The name of the next step. */
  stepLabel?: string
  /** How much of the flow is done, in percent. */
  progress?: number
  hint?: string
  hintstyle?: StyleProp<ViewStyle>
  showButton?: boolean
  enabled?: boolean
  buttonStyle?: StyleProp<ViewStyle>
  /** Default: submits the form around the footer. */
  onPress?: () => void
  onResetPress?: () => void
}

/** Shows a form footer with a second button. `onResetPress` should reset the form. */
export const FormResetFooter = memo(function FormResetFooter({
  stepLabel,
  progress,
  hint,
  hintstyle,
  showButton = true,
  enabled = true,
  buttonStyle,
  onPress,
  onResetPress,
}: FormResetFooterProps) {
  const t = useTexts()
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const submit = useSubmitForm()
  return (
    <FooterFrame style={style.footer}>
      <FooterHint hint={hint} style={[style.hint, hintstyle]} />
      <NextStep step={stepLabel} />
      <ProgressBar progress={progress} />
      {showButton && <FloatButton enabled={enabled} buttonStyle={buttonStyle} onPress={onPress ?? submit} />}
      <FloatButton
        enabled
        label={t('spoken.reset')}
        testID="form-reset"
        icon={<RefreshIcon width={responsiveSize(32)} color={COLORS.primary_500} />}
        buttonStyle={styles.reset}
        onPress={onResetPress}
      />
    </FooterFrame>
  )
})

const styles = StyleSheet.create({
  reset: {
    left: 20,
    right: undefined,
    borderWidth: 1,
    borderColor: COLORS.primary_200,
    backgroundColor: COLORS.gray_300,
  },
})

const useStyle = makeStyle(({ responsiveSize }) => ({
  footer: { minHeight: responsiveSize(70) + 4 },
  hint: { marginBottom: responsiveSize(60) },
}))
