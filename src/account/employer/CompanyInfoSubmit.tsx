import { ProofPage } from '@/account/changes/ProofPage'
import { companyInfoSelector, companySubmit } from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { CompanySubmitSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { findProofType } from './employment'

/** Asks for a proof of the new employment, then sends the change. The proof may follow later. */
export function CompanyInfoSubmit() {
  const t = useTexts()
  const companyInfoShow = useAppSelector(companyInfoSelector)
  const docType = findProofType(companyInfoShow)
  return (
    <ProofPage
      heading={t('zolva:document_submission_subtitle')}
      tips={[
        t('autoPayDocumentSubmission:doc_required'),
        t('autoPayDocumentSubmission:bank_docs'),
        t('autoPayDocumentSubmission:bank_info_must_same'),
      ]}
      sections={[{ docType, title: t(docType === 'workProof' ? 'zolva:proof_address' : 'zolva:other_document') }]}
      schema={CompanySubmitSchema}
      asksAtOnce
      keepsFiles
      send={upload => companyInfoShow && store.dispatch(companySubmit({ detail: { companyInfoShow }, ...upload }))}
      form={[ROUTES.CompanyInfo, ROUTES.CompanySubmit]}
      result={ROUTES.CompanySubmitSuc}
    />
  )
}
