import type { ViewProps } from 'react-native'
import { navigate } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { AgreementFooter } from '@/shared/agreement/AgreementFooter'
import { resetToHome, useConfirmQuit } from '@/shared/flow/backToHome'
import { Button } from '@/ui/buttons/Button'

type CTAButtonProps = {
  visible?: boolean
  agreeBtnLabel?: string
  disagreeBtnLabel?: string
  enableAgree?: boolean
  /** How many more seconds `enableAgree` stays false. The agree button shows it. */
  secondsLeft?: number
  showDisagree?: boolean
  /** Called instead of `agreeCallback`. The next screen doesn't open then. */
  onPressAgree?: () => void
  /** Called before `routeAfterAgree` opens. */
  agreeCallback?: () => void
  routeAfterAgree?: RouteName
  routeParamsAfterAgree?: object
  /** Called instead of `disagreeCallback`. The customer isn't asked whether to quit then. */
  onPressDisagree?: () => void
  /** Called before the customer is asked whether to quit. */
  disagreeCallback?: () => void
  onActionBtnsLayout?: ViewProps['onLayout']
}

/**
 * Shows the buttons below an agreement. "Agree" opens the next screen. "Disagree" asks whether to quit, and then resets
 * the navigation to the home screen.
 */
export function CTAButton({
  visible = true,
  agreeBtnLabel,
  disagreeBtnLabel,
  enableAgree = true,
  secondsLeft,
  showDisagree = true,
  onPressAgree,
  agreeCallback,
  routeAfterAgree,
  routeParamsAfterAgree,
  onPressDisagree,
  disagreeCallback,
  onActionBtnsLayout,
}: CTAButtonProps) {
  const t = useTexts('loanInformation')
  const confirmQuit = useConfirmQuit(resetToHome)
  if (!visible) return null

  function agree() {
    agreeCallback?.()
    if (routeAfterAgree) navigate(routeAfterAgree, routeParamsAfterAgree)
  }
  function disagree() {
    disagreeCallback?.()
    confirmQuit()
  }
  return (
    <AgreementFooter
      testID="ctaButton__test"
      onLayout={onActionBtnsLayout}
      agree={
        <Button
          commits
          label={agreeBtnLabel ?? t('i_agree')}
          secondsLeft={secondsLeft}
          disabled={!enableAgree}
          onPress={onPressAgree ?? agree}
        />
      }
      disagreeText={showDisagree ? (disagreeBtnLabel ?? t('i_disagree')) : undefined}
      onDisagree={onPressDisagree ?? disagree}
    />
  )
}
