import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { Text } from '@/ui/Text'
import { LoanConsent } from './LoanConsent'

/** Shows the borrower's declaration. The borrower has to listen to the whole recording. */
export function BorrowerDeclaration() {
  const t = useTexts('loanConfirmation')
  return (
    <LoanConsent agreementName="declaration" nextRoute={ROUTES.LoanConfirmationSummary}>
      <Text size={12} style={{ marginVertical: 16 }}>
        {t('time_limit_msg')}
      </Text>
    </LoanConsent>
  )
}
