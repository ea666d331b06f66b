/*
 * Lists the requested documents and starts the phone check that leads to the upload page. The
 * phone number and the documents come from the store, so a link must have been verified before
 * this page has anything to show. The button requests a one-time password, and the page moves on
 * only from the success callback of that request.
 */
import { View } from 'react-native'
import { otpRequestReducer } from '@/core/otpSlice'
import DocumentsAnimation from '@/assets/animations/DocumentsAnimation.json'
import { trackCurrentScreen, navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Text } from '@/ui/Text'
import { DocumentsHeaderAnimation } from '../DocumentsHeaderAnimation'
import { mobileSelector, requiredDocsSelector } from './documentSlice'
import { splitPhoneNumber, useGetDocumentTitle } from './requiredDocuments'

/**
 * Shows which documents the lender asks for. To continue, the customer has to verify the phone number that the lender
 * knows.
 */
export function SubmissionLandingPage() {
  const t = useTexts('documentSubmission')
  const style = useStyle()
  const mobile = useAppSelector(mobileSelector)
  // The hook runs once, before `map` starts, so the number of hooks does not depend on the number
  // of documents. A single title is centred without a bullet; two or more are aligned left with
  // bullets.
  const titles = useAppSelector(requiredDocsSelector).map(useGetDocumentTitle())

  // The number is split because the request takes country code and number apart: "86-13800000001"
  // gives 86 and 13800000001. `nextPage` travels with the request and names the upload page as the
  // one to follow the password.
  function sendOtp() {
    // Must be taken before the request starts, since it marks the screen that the customer is on
    // now.
    const isHere = trackCurrentScreen()
    store.dispatch(
      otpRequestReducer({
        ...splitPhoneNumber(mobile),
        usage: 'DOCUMENT_SUBMISSION',
        nextPage: ROUTES.SubmissionUploadPage,
        // The answer may come after the customer has left. `isHere()` is then false, and the
        // password page does not open over another screen.
        successCallback: () => isHere() && navigate(ROUTES.OtpPage),
      }),
    )
  }
  return (
    <ScrollContainer
      paddingForTablet
      footer={<FormFooter buttonOnly buttonLabel={t('common:BUTTON.next')} onPress={sendOtp} />}
    >
      <DocumentsHeaderAnimation source={DocumentsAnimation} />
      <FormSection style={style.texts}>
        <Text role="heading" variant="bold" size={18} align="center">
          {t('title_documents_required')}
        </Text>
        <Text align="center">{t('description_upload_following_documents')}</Text>
        {titles.length > 0 && (
          <View style={style.box}>
            {titles.map((title, index) => (
              <Text key={index} variant="bold" align={titles.length > 1 ? 'left' : 'center'}>
                {titles.length > 1 ? `• ${title}` : title}
              </Text>
            ))}
          </View>
        )}
      </FormSection>
    </ScrollContainer>
  )
}

const useStyle = makeStyle(() => ({
  texts: { gap: 16, paddingBottom: 24 },
  box: { gap: 8, padding: 16, borderRadius: 12, backgroundColor: COLORS.secondary_light },
}))
