import { StyleSheet, View } from 'react-native'
import PdfLoadingAnimation from '@/assets/animations/PdfLoadingAnimation.json'
import { useTexts } from '@/i18n/translator'
import { Lottie } from '@/ui/Lottie'

/** Shows that a document is loading. */
export function PdfLoading() {
  const t = useTexts('swa')
  return (
    <View role="progressbar" aria-label={t('loading')} style={styles.place}>
      <Lottie source={PdfLoadingAnimation} autoPlay loop style={styles.animation} />
    </View>
  )
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  animation: { width: 80, height: 40 },
})
