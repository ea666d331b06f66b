import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { ThankYou } from '@/shared/result/ThankYou'
import { FloatButton } from '@/ui/buttons/FloatButton'

/** The offer is accepted. The bank account comes next. */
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
