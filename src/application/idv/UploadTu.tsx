import { StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { submitIdvDocument, submitSelfieDocument, submitSelfieDocumentWithFailedReason } from '@/application/idvSlice'
import ProcessingSkyAnimation from '@/assets/animations/ProcessingSkyAnimation.json'
import WavingArmAnimation from '@/assets/animations/WavingArmAnimation.json'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { settings } from '@/platform/settings'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { FocusedStatusBar } from '@/ui/FocusedStatusBar'
import { Lottie } from '@/ui/Lottie'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'
import { pendingUpload, type CapturedPictures, type UploadStep } from './capture'

type Params = { step: UploadStep }

declare module '@/core/navigation' {
  interface RouteParams {
    UploadTu: Params
  }
}

const SUBMIT = {
  'submit-hkid': submitIdvDocument,
  'submit-selfie': submitSelfieDocument,
  'submit-failed-selfie': submitSelfieDocumentWithFailedReason,
}

/**
 * Uploads the captured pictures when it opens, and shows that the lender is checking them. The saga that runs the
 * upload opens the next screen.
 */
export function UploadTu() {
  const style = useStyle()
  const t = useTexts('swa')
  const { step } = (useRoute().params ?? {}) as Partial<Params>
  const { dispatch } = useNavigation()
  const [capture] = useState(pendingUpload.capture)
  useEffect(() => {
    pendingUpload.capture = undefined
    if (step && capture) store.dispatch(SUBMIT[step](capture))
    // Without pictures no saga runs that would open the next screen.
    else dispatch(StackActions.replace(ROUTES.HkidSelection))
  }, [step, capture, dispatch])

  return (
    <View style={style.page}>
      <FocusedStatusBar light={false} />
      <Lottie source={ProcessingSkyAnimation} resizeMode="cover" style={StyleSheet.absoluteFill} />
      <View role="status" style={style.words}>
        <Text {...useInitialFocus()} role="heading" variant="bold" size={16} align="center">
          {t('processing') + (step === 'submit-failed-selfie' ? '.' : '') + describeFailure(capture)}
        </Text>
        <Text size={12} align="center" style={style.explanation}>
          {t(step === 'submit-selfie' ? 'please_stay_on_this_page_2' : 'please_stay_on_this_page')}
        </Text>
      </View>
      <Lottie source={WavingArmAnimation} style={style.arm} />
    </View>
  )
}

/** Returns why a selfie was refused. Only test builds show it. */
function describeFailure({ error, errorCode }: Partial<CapturedPictures> = {}) {
  if (!['uat', 'dev'].includes(settings.sentryEnvironment)) return ''
  return ` ${error ? `(${error})` : ''} ${errorCode ?? ''}`
}

const useStyle = makeStyle(({ responsiveSize, height }) => {
  // Leaves enough height for the text on short phones.
  const armHeight = Math.min(0.9 * responsiveSize(600), 0.7 * height)
  return {
    page: { flex: 1, alignItems: 'center', ...clipWithoutScrolling, backgroundColor: COLORS.home_bg },
    words: { flex: 1, paddingTop: responsiveSize(40) + 20, paddingHorizontal: 20 },
    explanation: { paddingVertical: 10 },
    arm: { width: (armHeight * 428) / 600, height: armHeight },
  }
})
