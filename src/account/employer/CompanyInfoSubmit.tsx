import { ProofUploadScreen } from '@/account/changes/ProofUploadScreen'
import { companyInfoSelector, companySubmit } from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { CompanySubmitSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { getEmploymentProofType } from './employment'

/** Shows the upload of a document that proves the new employment, and submits the change. The document is optional. */
export function CompanyInfoSubmit() {
  const t = useTexts()
  const companyInfoShow = useAppSelector(companyInfoSelector)
  const docType = getEmploymentProofType(companyInfoShow)
  return (
    <ProofUploadScreen
      heading={t('zolva:document_submission_subtitle')}
      tips={[
        t('autoPayDocumentSubmission:doc_required'),
        t('autoPayDocumentSubmission:bank_docs'),
        t('autoPayDocumentSubmission:bank_info_must_same'),
      ]}
      sections={[{ docType, title: t(docType === 'workProof' ? 'zolva:proof_address' : 'zolva:other_document') }]}
      schema={CompanySubmitSchema}
      opensPickerAtOnce
      keepsFiles
      send={upload => companyInfoShow && store.dispatch(companySubmit({ detail: { companyInfoShow }, ...upload }))}
      formScreens={[ROUTES.CompanyInfo, ROUTES.CompanySubmit]}
      resultScreen={ROUTES.CompanySubmitSuc}
    />
  )
}
