/*
 * Fills the shared result screen for a signed loan, online or branch. `isSTL` chooses the texts,
 * the slice with the reference number, and the way the agreement opens: an online loan goes to the
 * screen that shows it in the app, a branch loan calls `getLoanAgreement`.
 */
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { loanApplicationSelector } from '@/offer/branch/loanConfirmationSlice'
import { useLoanAgreement } from '@/offer/branch/useLoanAgreement'
import { LoanResultScreen } from '@/offer/LoanResultScreen'
import { stlApplicationSelector } from '@/offer/online/stlSlice'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { referralCodeSelector } from '@/core/mgmSlice'
import { DocumentButton } from '@/ui/buttons/FileButton'

/** Shows that the loan is signed, with its reference number and the agreement. */
export function LoanCompleted() {
  const t = useTexts()
  const { isSTL, detail } = useConfirmationFlow()
  // May be empty, in which case the number from the loan's details is shown. `||` makes an empty
  // string fall back too, which `??` wouldn't.
  const { referenceNumber } = useAppSelector(isSTL ? stlApplicationSelector : loanApplicationSelector)
  // Read for both kinds of loan, but passed on only for an online one.
  const { referralCodeForStl } = useAppSelector(referralCodeSelector)
  // Called for online loans too, because hooks can't be conditional, though only the button of a
  // branch loan uses the result.
  const getLoanAgreement = useLoanAgreement()
  return (
    <LoanResultScreen
      topText={t(isSTL ? 'swa:loan_completed_title' : 'loanConfirmation:loan_completed_title')}
      yourReference={t('swa:ref_no')}
      referenceNumber={referenceNumber || detail.referenceNumber}
      hotline={t(isSTL ? 'swa:loan_completed_content' : 'loanConfirmation:loan_completed_content')}
      referralCode={isSTL ? referralCodeForStl : ''}
    >
      <FormSection useFormWidth>
        <DocumentButton
          label={t('swa:loan_agreement')}
          onPress={() => (isSTL ? navigate(ROUTES.LoanAgreementForLoanCompleted) : void getLoanAgreement())}
        />
      </FormSection>
    </LoanResultScreen>
  )
}
