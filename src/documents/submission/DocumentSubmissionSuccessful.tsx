/*
 * Ends the submission from the menu with a thank-you page on which the customer can open each file
 * again. The files come from the form store, where the upload screen has put them before it sent
 * them, and not from the lender.
 */
import { useState } from 'react'
import DocumentsSentAnimation from '@/assets/animations/DocumentsSentAnimation.json'
import { DOC_SUBMISSION_FORM } from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'
import type { FormValues } from '@/forms/formValues'
import { useTexts } from '@/i18n/translator'
import { ThankYou } from '@/shared/result/ThankYou'
import { openFilePreview } from '@/shared/uploads/PreviewPopUp'
import { listSupportingFiles } from '@/shared/uploads/supportingDocuments'
import { DocumentsHeaderAnimation } from '../DocumentsHeaderAnimation'
import { SubmittedBox } from '../SubmittedBox'

/**
 * Shows that the documents were submitted, and lists them. `ThankYou` clears the form, so the files are read before.
 */
export function DocumentSubmissionSuccessful() {
  const t = useTexts('documentSubmission')
  // The function itself is passed, not its result, so React calls it during the first render only.
  // Later renders keep this list although the form is empty by then.
  const [files] = useState(readSentFiles)
  return (
    <ThankYou
      mainText
      topText={t('upload_successful_message')}
      showSpeedLine={false}
      Icon={<DocumentsHeaderAnimation source={DocumentsSentAnimation} loop={false} />}
      buttonLabel={t('back_home')}
    >
      <SubmittedBox
        documents={files.map(({ uuid, fileName, fileType, content }) => ({
          id: uuid,
          title: fileName,
          // The data URL is built only on a press. A PNG gives "data:image/png;base64,…" and opens
          // as an image, as does every type but PDF.
          onPress: () =>
            openFilePreview({
              type: fileType === 'application/pdf' ? 'pdf' : 'image',
              src: `data:${fileType};base64,${content}`,
            }),
        }))}
      />
    </ThankYou>
  )
}

/**
 * Reads the store once without subscribing, so clearing the form doesn't empty the list. Without a
 * stored form, `values` is undefined and `listSupportingFiles` gets undefined.
 */
function readSentFiles() {
  const values = formStore.getState()[DOC_SUBMISSION_FORM]?.values as FormValues[typeof DOC_SUBMISSION_FORM] | undefined
  return listSupportingFiles(values?.docs)
}
