/*
 * Collects files for each requested document and sends them together in one request. On submit,
 * the form's files are checked first: none stops with an alert, some documents without files asks
 * for confirmation, and a full set goes out at once. The request joins these files with the
 * submission number and the proof of the phone check from the store. Its callbacks either replace
 * this form with the success page or show an alert that fits the failure.
 */
import { View } from 'react-native'
import { showAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import type { Failure } from '@/core/gateway/answers'
import { proofSelector } from '@/core/otpSlice'
import { toUploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { closeScreen, replaceFormWithResult, goBack } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ANSWER_CODES, ResultCode } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useLocalForm } from '@/forms/useForm'
import { useTexts } from '@/i18n/translator'
import { InfoButton } from '@/shared/notices/InfoButton'
import { MAX_FILES, useFileRules } from '@/shared/uploads/supportingDocuments'
import { UploadSection } from '@/shared/uploads/UploadSection'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { mobileSelector, requiredDocsSelector, submissionNoSelector, uploadDocumentRequest } from './documentSlice'
import {
  findDocumentsWithFiles,
  listPickedFiles,
  splitPhoneNumber,
  useGetDocumentTitle,
  type PickedFiles,
} from './requiredDocuments'

/**
 * Takes the documents that the lender has asked for, and sends them. They are stored nowhere else, so they are lost
 * when the screen closes.
 */
export function SubmissionUpload() {
  const t = useTexts('documentSubmission')
  const style = useStyle()
  const titleOf = useGetDocumentTitle()
  // Each of these gets its own upload section, with `fileName` as the type of its files. The limit
  // `MAX_FILES` counts the files of all sections together, not of each one.
  const required = useAppSelector(requiredDocsSelector)
  // Must be an object from the start. Otherwise the form would create a list if the name of a document is a number.
  const form = useLocalForm<PickedFiles>({ initialValues: { docs: {} } })

  function submit(picked: PickedFiles) {
    // One snapshot supplies the phone number, the submission number and the proof, so the three
    // belong together even if `send` runs later, after the confirmation.
    const state = store.getState()
    // The proof is looked up by number and country code. Splitting with the same function as the
    // landing page gives the same pair that the password was requested for.
    const { mobileNo, countryCode } = splitPhoneNumber(mobileSelector(state))
    const files = listPickedFiles(picked)
    if (!files.length) return showNoFiles()
    // Only documents with at least one file count; an empty list left in the form does not.
    const uploadDocs = findDocumentsWithFiles(required, picked)
    // Kept as a function so that it can run at once or from the button of the alert.
    const send = () =>
      store.dispatch(
        uploadDocumentRequest({
          submissionNo: submissionNoSelector(state),
          jwtToken: proofSelector(state, mobileNo, countryCode),
          documents: files.map(toUploadDocumentModel),
          uploadDocs,
          successCallback: () => replaceFormWithResult(ROUTES.SubmissionUploadPage, ROUTES.SubmissionSuccessPage),
          failCallback: (_code, answer) => showUploadFailure(answer),
        }),
      )
    // `uploadDocs` is picked out of `required`, so equal lengths mean that nothing is missing.
    // With three documents asked for and files for two, 2 differs from 3 and the customer is asked
    // first.
    if (uploadDocs.length === required.length) send()
    else confirmIncomplete(send)
  }
  return (
    <FormContainer
      form={form}
      onSubmit={submit}
      paddingForTablet={false}
      footer={<FormFooter commits showHints={false} hint={useFileRules()} hintSize={10} />}
    >
      <FormSection useFormWidth>
        <View style={style.heading}>
          <Text role="heading" variant="bold" size={18} style={style.title}>
            {t('description_document_submission')}
          </Text>
          <InfoButton
            header="documentSubmission:title_document_submission_tips"
            message="documentSubmission:description_document_submission_tips"
            button="documentSubmission:button_ok_i_got_it"
          />
        </View>
      </FormSection>
      {required.map(document => (
        <UploadSection
          key={document.id}
          title={titleOf(document)}
          docType={document.fileName}
          lowercase={false}
          validateFileCount={() => listPickedFiles(form.getValues()).length < MAX_FILES}
        />
      ))}
    </FormContainer>
  )
}

const showNoFiles = () =>
  showAlert({
    header: 'documentSubmission:title_documents_missing',
    message: 'documentSubmission:message_documents_missing',
    primaryBtnTitle: 'documentSubmission:button_ok_i_got_it',
  })

/**
 * Asks whether to send although some documents have no files. Only the secondary button calls
 * `send`; the primary one has no action here, so nothing is sent through it.
 */
const confirmIncomplete = (send: () => void) =>
  showAlert(
    {
      header: 'documentSubmission:error_missing_some_required_docs_title',
      message: 'documentSubmission:error_missing_some_required_docs_message',
      primaryBtnTitle: 'documentSubmission:error_missing_some_required_docs_button_primary',
      secondaryBtnTitle: 'documentSubmission:error_missing_some_required_docs_button_secondary',
    },
    {
      secondaryBtnCommits: true,
      secondaryBtnOnClick() {
        // Leaves the alert before sending, so that the upload page is in front again when the
        // request starts and its callbacks change screens.
        goBack()
        send()
      },
    },
  )

/**
 * Picks an alert by the code of the answer. Codes without an entry are left to `showFailure`.
 */
const showUploadFailure = (answer: Failure) =>
  showFailure(answer, {
    // The form stays open behind this alert and keeps its files, so the customer can swap the
    // protected one and submit again.
    [ANSWER_CODES.PROTECTED_FILE]: () =>
      showAlert({
        header: 'common:DOCUMENTSUBMISSION.CANNOTSUBMIT',
        message: 'common:DOCUMENTSUBMISSION.PWD_PROTECTED',
        primaryBtnTitle: 'common:confirm',
      }),
    // The proof of the phone check is no longer accepted, so another try from this form would fail
    // too. The alert has no close icon, which leads the customer to the button that also closes
    // the form.
    [ResultCode.AUTHENTICATION_FAILED]: () =>
      showAlert(
        {
          header: 'common:ALERT.TITLE_ALERT',
          message: 'common:ALERT.SESSION_EXPIRED',
          primaryBtnTitle: 'common:confirm',
        },
        {
          showCloseIcon: false,
          primaryBtnOnClick() {
            // The alert lies on top, so it goes first and the upload page after it. The picked
            // files are lost with that page.
            goBack()
            closeScreen(ROUTES.SubmissionUploadPage)
          },
        },
      ),
  })

/**
 * `flex: 1` lets a long title wrap in the space that is left, instead of pushing the info button
 * out of the row.
 */
const useStyle = makeStyle(() => ({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 16, paddingBottom: 12 },
  title: { flex: 1 },
}))
