import { useLayoutEffect, useRef, type ReactNode } from 'react'
import { View } from 'react-native'
import { convert2UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { goBack, navigate } from '@/core/navigation'
import type { DocumentKind } from '@/core/records/documents'
import { ACCOUNT_DOCS_FORM } from '@/core/tables/formNames'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { formStore, UPDATE_FORM } from '@/forms/formStore'
import { FormErrorText } from '@/forms/kit/ErrorText'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useForm } from '@/forms/useForm'
import type { bankProofSchema, CompanySubmitSchema, ResidentialSubmitSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { InfoButton } from '@/shared/notices/InfoButton'
import { showAlert } from '@/core/alerts'
import { MAX_FILES, useFileRules } from '@/shared/uploads/supportingDocuments'
import { UploadSection, type UploadSectionHandle } from '@/shared/uploads/UploadSection'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import type { ChangeRequest } from './changeRequest'
import { useCloseWhenReopened } from './useCloseWhenReopened'
import { showFormResult } from './showFormResult'

type ProofUploadScreenProps = {
  heading: string
  /** The text behind the info button: a title and its lines. */
  tips: readonly [title: string, ...lines: string[]]
  /** An upload area for each kind of document. */
  sections: readonly { docType: DocumentKind; title: string }[]
  schema: typeof bankProofSchema | typeof CompanySubmitSchema | typeof ResidentialSubmitSchema
  /** The alert for a customer who submits without a file. If left out, the files are optional. */
  missingFilesAlert?: Parameters<typeof showAlert>[0]
  /** Asks for the first file as soon as the screen opens. */
  opensPickerAtOnce?: boolean
  /**
   * Keeps the files when the customer leaves the screen and comes back. The form's first screen must then remove them
   * with `clearProofFiles`.
   */
  keepsFiles?: boolean
  /**
   * Called when the customer submits the form. Must send the documents and call `successCallback` once the lender has
   * them.
   */
  send: (upload: Omit<ChangeRequest<never>, 'detail'>) => void
  /** All screens of the form. The last one is this screen. */
  formScreens: readonly RouteName[]
  /** Replaces the screens of the form once the lender has received the request. */
  resultScreen: RouteName
  /** Shown above the upload areas. */
  children?: ReactNode
}

/** Removes the files that the customer has added on any `ProofUploadScreen`. All these screens share one form. */
export function clearProofFiles() {
  formStore.dispatch({ type: UPDATE_FORM, payload: { id: ACCOUNT_DOCS_FORM, data: { values: {}, errors: {} } } })
}

/**
 * Shows the last screen of a form that requests a change, such as a new address. The customer uploads documents as
 * proof, and submits the form.
 */
export function ProofUploadScreen({
  heading,
  tips,
  sections,
  schema,
  missingFilesAlert,
  opensPickerAtOnce = false,
  keepsFiles = false,
  send,
  formScreens,
  resultScreen,
  children,
}: ProofUploadScreenProps) {
  const style = useStyle()
  const t = useTexts('documentSubmission')
  const form = useForm({ formId: ACCOUNT_DOCS_FORM, schema, updateOnBlur: keepsFiles })
  const first = useRef<UploadSectionHandle>(null)
  useCloseWhenReopened(ACCOUNT_DOCS_FORM)
  useLayoutEffect(() => {
    if (!keepsFiles) clearProofFiles()
  }, [keepsFiles])

  // Includes only the documents that this screen asks for. Another screen may have left its own in the form.
  const listFiles = () => sections.flatMap(({ docType }) => form.getValues().docs?.[docType] ?? [])

  const submit = () =>
    send({
      documents: listFiles().map(convert2UploadDocumentModel),
      successCallback() {
        // Removes the files, because the screen stores them once more while it closes.
        form.reset({})
        showFormResult(formScreens, resultScreen)
      },
    })

  const askForFile = (alert: NonNullable<typeof missingFilesAlert>) =>
    showAlert(alert, {
      primaryBtnOnClick() {
        goBack()
        first.current?.onPressAddBtn()
      },
    })

  const explain = () =>
    navigate(ROUTES.UploadPopUp, {
      header: t('tips'),
      showCloseIcon: true,
      children: () => (
        <View style={style.tips}>
          {tips.map((line, index) => (
            <Text key={line} size={12} variant={index ? 'regular' : 'bold'}>
              {line}
            </Text>
          ))}
        </View>
      ),
    })

  return (
    <FormContainer
      form={form}
      onSubmit={submit}
      paddingForTablet={false}
      footer={
        <FormFooter
          commits
          showHints={false}
          hint={useFileRules()}
          hintSize={10}
          onPress={() => {
            if (missingFilesAlert && !listFiles().length) askForFile(missingFilesAlert)
            else form.submit()
          }}
        />
      }
    >
      <FormSection useFormWidth>
        <View style={style.heading}>
          <Text role="heading" variant="bold" size={16} style={style.title}>
            {heading}
          </Text>
          <InfoButton header="documentSubmission:tips" onPress={explain} />
        </View>
        {children}
      </FormSection>
      {sections.map(({ docType, title }, index) => (
        <UploadSection
          key={docType}
          ref={index ? undefined : first}
          title={title}
          docType={docType}
          validateFileCount={() => listFiles().length < MAX_FILES}
          isPopup={opensPickerAtOnce && !index}
        />
      ))}
      <FormSection useFormWidth>
        <FormErrorText name="docs" />
      </FormSection>
    </FormContainer>
  )
}

const useStyle = makeStyle(() => ({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 16, paddingBottom: 12 },
  title: { flex: 1 },
  tips: { gap: 6, paddingVertical: 20 },
}))
