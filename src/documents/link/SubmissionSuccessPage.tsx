/*
 * Ends the document submission: it confirms the upload and lets the customer leave for the home
 * screen. The list comes from the store and not from the form, which is gone by now. The animation
 * plays once, and the message takes the initial focus.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import DocumentsSentAnimation from '@/assets/animations/DocumentsSentAnimation.json'
import { useAppSelector } from '@/core/store'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { resetToHome } from '@/shared/flow/backToHome'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'
import { DocumentsHeaderAnimation } from '../DocumentsHeaderAnimation'
import { SubmittedBox } from '../SubmittedBox'
import { uploadedDocsSelector } from './documentSlice'
import { useGetDocumentTitle } from './requiredDocuments'

/** Shows that the documents were received, and lists them. */
export function SubmissionSuccessPage() {
  const t = useTexts('documentSubmission')
  // `resetToHome` needs the navigation object of this screen, so it is taken from the hook here
  // and handed over on press.
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  // Taken once at the top, because a hook must not be called inside the `map` below. The returned
  // function is a plain one and can run for each document.
  const titleOf = useGetDocumentTitle()
  // Each entry is reduced to what the box needs: the `id` and a title made from the document on
  // each render.
  const documents = useAppSelector(uploadedDocsSelector)
  return (
    <ScrollContainer
      footer={
        <FormFooter
          buttonOnly
          commits
          buttonLabel={t('common:BUTTON.back_to_home')}
          onPress={() => resetToHome(navigation)}
        />
      }
    >
      <DocumentsHeaderAnimation source={DocumentsSentAnimation} loop={false} />
      <FormSection useFormWidth>
        <Text {...useInitialFocus()} role="heading" variant="bold" size={16} align="center">
          {t('upload_successful_message')}
        </Text>
      </FormSection>
      <SubmittedBox documents={documents.map(document => ({ id: document.id, title: titleOf(document) }))} />
    </ScrollContainer>
  )
}
