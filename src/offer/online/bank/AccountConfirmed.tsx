import AccountConfirmedAnimation from '@/assets/animations/AccountConfirmedAnimation.json'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { ThankYou } from '@/shared/result/ThankYou'
import { FloatButton } from '@/ui/buttons/FloatButton'
import { BankPicture } from './BankPicture'

/** After the bank account, when the lender knows it. The loan can be signed. */
export function AccountConfirmed() {
  const t = useTexts('accountConfirmed')
  return (
    <ThankYou
      mainText
      topText={t('bank_account_confirmed')}
      midText={t('one_more_step_to_go')}
      Icon={<BankPicture source={AccountConfirmedAnimation} />}
      CustomButton={<FloatButton commits enabled onPress={() => navigate(ROUTES.LoanSummary)} />}
    />
  )
}
