import type { ReactNode } from 'react'
import { navigate } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { AgreementFooter } from './AgreementFooter'
import { replaceWithHome, useConfirmQuit } from '../flow/backToHome'
import { Button } from '@/ui/buttons/Button'

type AgreementButtonsProps = {
  /** Without this, the buttons are hidden. */
  show?: boolean
  agreeText?: string
  disagreeText?: string
  /** Hides the button to disagree. */
  agreeOnly?: boolean
  /** Replaces the agree button. */
  customAgreeButton?: ReactNode
  /** While this is above 0, the customer can't agree yet, unless `skipCountDown` is set. */
  counter?: number
  skipCountDown?: boolean
  onAgree?: () => void
  /** The screen that opens when the customer agrees. Ignored if there is an `onAgree`. */
  nextRoute?: RouteName
  routeParams?: object
  /** Called before `nextRoute` opens, to stop the recording that reads the text aloud. */
  onStopAudio?: () => void
  /**
   * Called when the customer disagrees. By default a popup asks whether to quit the loan. If the customer confirms,
   * the loan's screens close and home opens.
   */
  onDisagree?: () => void
}

/** Shows the buttons to agree or disagree with a text. */
export function AgreementButtons({
  show = false,
  agreeText,
  disagreeText,
  agreeOnly = false,
  customAgreeButton,
  counter = 0,
  skipCountDown = false,
  onAgree,
  nextRoute,
  routeParams,
  onStopAudio,
  onDisagree,
}: AgreementButtonsProps) {
  const t = useTexts('loanInformation')
  const confirmQuit = useConfirmQuit(replaceWithHome)
  if (!show) return null

  function agree() {
    if (onAgree) return onAgree()
    if (!nextRoute) return
    onStopAudio?.()
    navigate(nextRoute, routeParams)
  }
  return (
    <AgreementFooter
      testID="agreementButtons"
      agree={
        customAgreeButton ?? (
          <Button
            commits
            label={agreeText ?? t('i_agree')}
            disabled={counter > 0 && !skipCountDown}
            testID="agreeButton"
            onPress={agree}
          />
        )
      }
      disagreeText={agreeOnly ? undefined : (disagreeText ?? t('i_disagree'))}
      onDisagree={onDisagree ?? confirmQuit}
    />
  )
}
