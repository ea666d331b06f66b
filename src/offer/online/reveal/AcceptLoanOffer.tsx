import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { ThankYou } from '@/shared/result/ThankYou'
import { FloatButton } from '@/ui/buttons/FloatButton'

/** Shows that the offer is accepted. The button leads to the form for the bank account. */
export function AcceptLoanOffer() {
  const t = useTexts('loanOffer')
  return (
    <ThankYou
      mainText
      topText={t('offer_accepted_title')}
      midText={t('offer_accepted_description')}
      CustomButton={<FloatButton commits enabled onPress={() => navigate(ROUTES.BankAccountInfo)} />}
    />
  )
}
