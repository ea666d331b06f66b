import { useTexts } from '@/i18n/translator'
import { ThankYou } from '@/shared/result/ThankYou'

/** Shows that the request for the additional products was received. */
export function SubmitSuccessfulPage() {
  const t = useTexts('crossSell')
  return (
    <ThankYou
      mainText
      topText={t('submit_successful.description_submitted_successfully')}
      buttonLabel={t('submit_successful.button_back_to_home')}
    />
  )
}
