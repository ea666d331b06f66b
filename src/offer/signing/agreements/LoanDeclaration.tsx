/*
 * Renders the third-party declaration of a loan and decides which step follows it. `isSTL` picks
 * the slice that holds the application, and the effect has `loadRecordings` put that loan's audio
 * into the same slice. Submitting the form runs `declare`, which logs the agreement, requests the
 * offer result and moves on only from the success callback.
 */
import { useEffect } from 'react'
import { languageSelector } from '@/core/language/languageSlice'
import { trackCurrentScreen, navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { StlAuditTrailActionsConstants } from '@/core/tables/auditTrail'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { useForm } from '@/forms/useForm'
import { loanDeclarationSchema } from '@/forms/validation'
import { loanApplicationSelector } from '@/offer/branch/loanConfirmationSlice'
import { getLoanOfferResult, stlApplicationSelector } from '@/offer/online/stlSlice'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { AgreementButtons } from '@/shared/agreement/AgreementButtons'
import { ThirdPartyDeclaration } from '@/shared/consent/ThirdPartyDeclaration'
import { useHasConsentTexts } from '@/shared/consent/useHasConsentTexts'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { askForEarphones } from './askForEarphones'
import { loadRecordings } from './loadRecordings'

/** Shows what the borrower declares about third parties. Meanwhile the recordings of the agreements are loading. */
export function LoanDeclaration() {
  const { isSTL, formId, detail, log } = useConfirmationFlow()
  const application = useAppSelector(isSTL ? stlApplicationSelector : loanApplicationSelector)
  const language = useAppSelector(languageSelector)
  const { referenceNumber, loanAccountNo } = application
  // `loadRecordings` reads the ids and the language from the store itself, so they appear here
  // only to run it again. It returns early while both ids are empty, and the run after one arrives
  // does the loading. `void` drops the promise, because an effect may return only a cleanup
  // function.
  useEffect(
    () => void loadRecordings(isSTL),
    // Each loan has recordings of its own.
    [isSTL, referenceNumber, loanAccountNo, language],
  )

  const form = useForm({ formId, schema: loanDeclarationSchema })
  const canRead = useHasConsentTexts('thirdParties')
  // With a `bankAccountForDDA`, the direct debit authorization comes first. Otherwise the
  // earphones popup opens, and its button leads to the loan agreement.
  const proceed = () => (detail.bankAccountForDDA ? navigate(ROUTES.DirectDebitAuthorization) : askForEarphones())
  function declare() {
    // Taken before the request starts, so that a late answer doesn't navigate a borrower who has
    // moved to another screen meanwhile.
    const isHere = trackCurrentScreen()
    log(StlAuditTrailActionsConstants.AGREE_BUTTON_DECLARE_DISCLOSURE)
    store.dispatch(getLoanOfferResult({ detail: application, successCallback: () => isHere() && proceed() }))
  }
  // If a third party has arranged the loan, the app's own texts are shown instead of the lender's.
  if (!canRead && !detail.thirdReferralName) return <MissingTerms />
  return (
    <FormContainer form={form} onSubmit={declare} footer={<AgreementButtons show onAgree={form.submit} />}>
      <ThirdPartyDeclaration thirdPartyName={detail.thirdReferralName} />
    </FormContainer>
  )
}
