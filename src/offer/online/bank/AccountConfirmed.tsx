import AccountConfirmedAnimation from '@/assets/animations/AccountConfirmedAnimation.json'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { ThankYou } from '@/shared/result/ThankYou'
import { FloatButton } from '@/ui/buttons/FloatButton'
import { BankStepAnimation } from './BankStepAnimation'

/** Shows that the lender knows the bank account. The button leads to the loan, which can then be signed. */
export function AccountConfirmed() {
  const t = useTexts('accountConfirmed')
  return (
    <ThankYou
      mainText
      topText={t('bank_account_confirmed')}
      midText={t('one_more_step_to_go')}
      Icon={<BankStepAnimation source={AccountConfirmedAnimation} />}
      CustomButton={<FloatButton commits enabled onPress={() => navigate(ROUTES.LoanSummary)} />}
    />
  )
}
