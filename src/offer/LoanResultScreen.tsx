import { useRef, type ComponentProps } from 'react'
import type { ScrollView } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { ThankYou } from '@/shared/result/ThankYou'
import { useReachedEnd } from '@/ui/useReachedEnd'
import { CampaignSection } from './CampaignSection'

type CompletedPageProps = ComponentProps<typeof ThankYou> & {
  /** The customer's code for friends. Unless it is empty, the referral programme appears below the result. */
  referralCode: string
}

/**
 * Shows that a loan is confirmed. With a referral code, the button first scrolls down to the referral programme. Once
 * the end of the screen is visible, the button leads home.
 */
export function LoanResultScreen({ referralCode, children, ...rest }: CompletedPageProps) {
  const t = useTexts()
  const page = useRef<ScrollView>(null)
  const { isAtEnd, handlers } = useReachedEnd()
  const button =
    referralCode && !isAtEnd
      ? { buttonLabel: t('mgm:scroll_to_view_more'), onPressButton: () => page.current?.scrollToEnd() }
      : { buttonLabel: t('swa:back_to_home') }
  return (
    <ThankYou {...rest} {...handlers} {...button} mainText ref={page}>
      {children}
      {!!referralCode && <CampaignSection fromStl referralCode={referralCode} />}
    </ThankYou>
  )
}
