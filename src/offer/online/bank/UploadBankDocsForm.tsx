import { useImperativeHandle, useRef, type Ref } from 'react'
import { useAppSelector } from '@/core/store'
import type { DOCS_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormErrorText } from '@/forms/kit/ErrorText'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { stlApplicationSelector } from '@/offer/online/stlSlice'
import { DocumentSubmissionCard } from '@/shared/uploads/DocumentSubmissionCard'
import { MAX_FILES } from '@/shared/uploads/supportingDocuments'
import { UploadSection, type UploadSectionHandle } from '@/shared/uploads/UploadSection'
import { PayoutAccount } from './PayoutAccount'

export type UploadBankDocsFormHandle = {
  /** Opens the popup that adds a file, as the section's own button does. */
  uploadFunc: () => void
}

/** Shows the bank account, and the files that prove whose it is. */
export function UploadBankDocsForm({ ref }: { ref?: Ref<UploadBankDocsFormHandle> }) {
  const t = useTexts('documentSubmission')
  const form = useFormContext<FormValues[typeof DOCS_FORM]>()
  const account = useAppSelector(stlApplicationSelector)
  const section = useRef<UploadSectionHandle>(null)
  useImperativeHandle(ref, () => ({ uploadFunc: () => section.current?.onPressAddBtn() }))
  return (
    <>
      <DocumentSubmissionCard title={t('bank_upload_title')} showTop={false}>
        <FormSection style={{ paddingTop: 12 }}>
          <PayoutAccount {...account} />
        </FormSection>
      </DocumentSubmissionCard>
      <UploadSection
        ref={section}
        title={t('bank_proof_doc')}
        docType="bankATMCardProof"
        lowercase={false}
        validateFileCount={() => (form.getValue('docs.bankATMCardProof')?.length ?? 0) < MAX_FILES}
        isPopup
      />
      <FormSection useFormWidth>
        <FormErrorText name="docs" />
      </FormSection>
    </>
  )
}
