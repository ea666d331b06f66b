import type { ReactNode } from 'react'
import { navigate } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { AgreementFooter } from './AgreementFooter'
import { replaceByHome, useConfirmQuit } from '../flow/backToHome'
import { Button } from '@/ui/buttons/Button'

type AgreementButtonsProps = {
  show?: boolean
  agreeText?: string
  disagreeText?: string
  agreeOnly?: boolean
  /** In place of the agree button. */
  customAgreeButton?: ReactNode
  /** Above 0 the customer can't agree yet. */
  counter?: number
  skipCountDown?: boolean
  onAgree?: () => void
  /** Opened on agree, unless `onAgree` says otherwise. */
  nextRoute?: RouteName
  routeParams?: object
  /** Stops the reading of the text before the next route opens. */
  onStopAudio?: () => void
  /** Instead of asking whether to quit. */
  onDisagree?: () => void
}

/** Agree or disagree with a text. Whoever disagrees and confirms it is back on the home screen. */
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
  const confirmQuit = useConfirmQuit(replaceByHome)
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
