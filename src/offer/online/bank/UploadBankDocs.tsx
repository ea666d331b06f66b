import { useRef } from 'react'
import { showAlert } from '@/core/alerts'
import { getFormProgress } from '@/core/helpers/sections'
import { convert2UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { replaceFormWithResult, goBack } from '@/core/navigation'
import { store } from '@/core/store'
import { DOCS_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import type { FormValues } from '@/forms/formValues'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { bankProofSchema } from '@/forms/validation'
import { createOfferOutcomeCheck } from '@/offer/online/createOfferOutcomeCheck'
import { getLoanOfferResult, stlApplicationSelector } from '@/offer/online/stlSlice'
import { proceedIfOfferIsValid } from '@/offer/online/proceedIfOfferIsValid'
import { useFileRules } from '@/shared/uploads/supportingDocuments'
import { UploadBankDocsForm, type UploadBankDocsFormHandle } from './UploadBankDocsForm'

const MISSING = 'documentSubmission:error_offer_upload_bank_proof_empty'

/** Asks for a proof that the bank account is the customer's. For accounts that the lender doesn't know. */
export function UploadBankDocs() {
  const form = useForm({ formId: DOCS_FORM, schema: bankProofSchema })
  const files = useRef<UploadBankDocsFormHandle>(null)

  const showMissingFile = () =>
    showAlert(
      {
        header: 'documentSubmission:error_missing_bank_docs_title',
        message: MISSING,
        primaryBtnTitle: 'documentSubmission:error_missing_upload_docs_button',
      },
      {
        primaryBtnOnClick() {
          goBack()
          files.current?.uploadFunc()
        },
      },
    )
  return (
    <FormContainer
      form={form}
      onSubmit={({ docs }) => proceedIfOfferIsValid(() => send(docs))}
      paddingForTablet={false}
      footer={
        <FormFooter
          commits
          progress={getFormProgress({ current: 4, max: 5 })}
          showHints={false}
          hint={useFileRules()}
          hintSize={10}
          onPress={() => (form.getErrors().docs === MISSING ? showMissingFile() : form.submit())}
        />
      }
    >
      <UploadBankDocsForm ref={files} />
    </FormContainer>
  )
}

function send(docs: FormValues[typeof DOCS_FORM]['docs']) {
  store.dispatch(
    getLoanOfferResult({
      detail: { ...stlApplicationSelector(store.getState()), isAppCompleted: true },
      documents: docs?.bankATMCardProof?.map(convert2UploadDocumentModel),
      checkOutcome: createOfferOutcomeCheck({ onReceived: showResult }),
      successCallback: showResult,
    }),
  )
}

const showResult = () => replaceFormWithResult(ROUTES.UploadBankDocs, ROUTES.UploadBankDocsSuccessfully)
