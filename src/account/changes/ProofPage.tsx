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
import { MAX_FILES, useRemarks } from '@/shared/uploads/supportingDocuments'
import { UploadSection, type UploadSectionHandle } from '@/shared/uploads/UploadSection'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import type { ChangeRequest } from './changeRequest'
import { useCloseWhenReopened } from './useCloseWhenReopened'
import { showFormResult } from './showFormResult'

type ProofPageProps = {
  heading: string
  /** The help behind the info button: a title and its lines. */
  tips: readonly [title: string, ...lines: string[]]
  /** Each asks for one kind of document. */
  sections: readonly { docType: DocumentKind; title: string }[]
  schema: typeof bankProofSchema | typeof CompanySubmitSchema | typeof ResidentialSubmitSchema
  /** The alert for a customer who sends no document. Without it, documents may follow later. */
  missing?: Parameters<typeof showAlert>[0]
  /** Asks for the first file as soon as the screen opens. */
  asksAtOnce?: boolean
  /** Keeps the files from an earlier visit. The first screen of the form must then clear them with `clearProofFiles`. */
  keepsFiles?: boolean
  send: (upload: Omit<ChangeRequest<never>, 'detail'>) => void
  /** The screens of the form. This one is the last. */
  form: readonly RouteName[]
  /** Replaces the screens of the form once the lender has received the request. */
  result: RouteName
  /** Shown above the files. */
  children?: ReactNode
}

export function clearProofFiles() {
  formStore.dispatch({ type: UPDATE_FORM, payload: { id: ACCOUNT_DOCS_FORM, data: { values: {}, errors: {} } } })
}

/** Asks for the documents that prove a change, then sends the request. */
export function ProofPage({
  heading,
  tips,
  sections,
  schema,
  missing,
  asksAtOnce = false,
  keepsFiles = false,
  send,
  form: pages,
  result,
  children,
}: ProofPageProps) {
  const style = useStyle()
  const t = useTexts('documentSubmission')
  const form = useForm({ formId: ACCOUNT_DOCS_FORM, schema, updateOnBlur: keepsFiles })
  const first = useRef<UploadSectionHandle>(null)
  useCloseWhenReopened(ACCOUNT_DOCS_FORM)
  useLayoutEffect(() => {
    if (!keepsFiles) clearProofFiles()
  }, [keepsFiles])

  // Takes only the documents that this screen asks for. Another screen may have left its own in the form.
  const listFiles = () => sections.flatMap(({ docType }) => form.getValues().docs?.[docType] ?? [])

  const submit = () =>
    send({
      documents: listFiles().map(convert2UploadDocumentModel),
      successCallback() {
        // The screen stores its files once more while it closes.
        form.reset({})
        showFormResult(pages, result)
      },
    })

  const askForFile = (alert: NonNullable<typeof missing>) =>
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
          hint={useRemarks()}
          hintSize={10}
          onPress={() => {
            if (missing && !listFiles().length) askForFile(missing)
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
          isPopup={asksAtOnce && !index}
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
