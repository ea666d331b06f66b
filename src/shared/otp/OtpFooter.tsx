import { getFormProgress } from '@/core/helpers/sections'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useTexts } from '@/i18n/translator'
import { useKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'

type OtpFooterProps = {
  onPress: () => void
  enabled: boolean
  stepLabel?: string
  /** Shows the progress of the application, and a hint about text messages that don't arrive. */
  showProgress?: boolean
}

/** Shows the button that submits a one-time password. The button hides while the keyboard is open. */
export function OtpFooter({ onPress, enabled, stepLabel, showProgress = true }: OtpFooterProps) {
  const t = useTexts('mobileVerification')
  const keyboard = useKeyboard()
  return (
    <FormFooter
      onPress={onPress}
      enabled={enabled}
      stepLabel={stepLabel}
      showButton={!keyboard.visible}
      progress={getFormProgress({ current: 2 })}
      showProgress={showProgress}
      hint={showProgress ? t('remark_message') : undefined}
      hintColor={COLORS.gray_600}
      bottomSpace={10}
    />
  )
}
