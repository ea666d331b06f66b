/*
 * Takes the supporting documents as the last step from the menu, and sends them with everything
 * that the two earlier screens stored in the same form. Each kind of document has its own upload
 * section, but the limit on files applies to all sections together. The footer button submits only
 * if there is a file. A valid submit calls `send`, which dispatches the request, and its success
 * callback opens the closing screen.
 */
import { documentSubmission } from '@/application/idvSlice'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { toCustomerId } from '@/core/helpers/formats'
import { convert2UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { replaceFormWithResult } from '@/core/navigation'
import { store } from '@/core/store'
import { DOC_SUBMISSION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useForm } from '@/forms/useForm'
import { documentSubmissionStep3Schema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import {
  SUPPORTING_DOCUMENTS,
  listSupportingFiles,
  MAX_FILES,
  showMissingFilesAlert,
  useFileRules,
} from '@/shared/uploads/supportingDocuments'
import { UploadSection } from '@/shared/uploads/UploadSection'
import { Text } from '@/ui/Text'

type Values = FormValues[typeof DOC_SUBMISSION_FORM]

/** Takes the documents and sends them with the details from the screens before. */
export function DocumentSubmissionUpload() {
  const t = useTexts('documentSubmission')
  const form = useForm({ formId: DOC_SUBMISSION_FORM, schema: documentSubmissionStep3Schema })

  // Gets the values of all three steps, since the screens share one form id. The type is `Values`
  // for the same reason, though this screen shows only the fields for `docs`.
  function send({ branchAndRefNo, customerName, hkid, contactNo, bestContactTime, docs }: Values) {
    void handleEventLogger(FIREBASE_EVENT.button.pal.documentSubmission)
    // Stores the files, because the next screen reads them there.
    form.updateForm()
    // The spread puts `branchId` and `referenceNumber` at the top level of the request. The form's
    // `docs`, grouped by document, become one flat list in `doc`.
    store.dispatch(
      documentSubmission({
        ...branchAndRefNo,
        customerName,
        customerId: toCustomerId(hkid),
        mobile: contactNo,
        bestContactTime,
        idvDocSubmission: false,
        doc: listSupportingFiles(docs).map(convert2UploadDocumentModel),
        // Replaces this screen instead of adding one on top, so going back doesn't return to a
        // form that has been sent and cleared. It runs only on success.
        successCallback: () =>
          replaceFormWithResult(ROUTES.DocumentSubmissionUpload, ROUTES.DocumentSubmissionSuccessful),
      }),
    )
  }
  // The number of files is checked on the press, before `submit`, with the form's present values.
  // With no file in any section, the customer gets an alert and `send` isn't reached.
  return (
    <FormContainer
      form={form}
      onSubmit={send}
      paddingForTablet={false}
      footer={
        <FormFooter
          commits
          showHints={false}
          hint={useFileRules()}
          hintSize={10}
          onPress={() => (listSupportingFiles(form.getValues().docs).length ? form.submit() : showMissingFilesAlert())}
        />
      }
    >
      <FormSection useFormWidth>
        <Text role="heading" variant="bold" size={18}>
          {t('doc_submission_title')}
        </Text>
      </FormSection>
      <UploadContainer />
    </FormContainer>
  )
}

function UploadContainer() {
  const t = useTexts('documentSubmission')
  const form = useFormContext<Values>()
  // The check counts the files of all sections and reads them when it is called, so a file just
  // added in another section counts too. With `MAX_FILES - 1` files one more is allowed, and with
  // `MAX_FILES` none.
  return SUPPORTING_DOCUMENTS.map(({ docType, title }) => (
    <UploadSection
      key={docType}
      title={t(title)}
      docType={docType}
      validateFileCount={() => listSupportingFiles(form.getValues().docs).length < MAX_FILES}
    />
  ))
}
