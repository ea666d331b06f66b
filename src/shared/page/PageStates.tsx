import { StyleSheet, View } from 'react-native'
import LoadingDotsAnimation from '@/assets/animations/LoadingDotsAnimation.json'
import { HomeClouds } from '@/assets/pictures/HomeClouds'
import { useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'

/** Shows that a web page is loading. Covers only the page and takes no touches, so that the customer can leave. */
export function PageLoading() {
  const t = useTexts('swa')
  return (
    <View role="progressbar" aria-label={t('loading')} style={[styles.cover, styles.veil]}>
      <Lottie source={LoadingDotsAnimation} autoPlay loop style={styles.dots} />
    </View>
  )
}

/** Shows that a page or a document couldn't be loaded, with a button to try again. */
export function PageFailure({ onRetry }: { onRetry: () => void }) {
  const t = useTexts()
  return (
    <View style={[styles.cover, styles.failure]}>
      <View style={styles.sky}>
        <HomeClouds width={200} />
      </View>
      <Text align="center" color={COLORS.gray_900}>
        {t('SERVER_ERROR')}
      </Text>
      <Button full={false} label={t('DOCUMENTSUBMISSION.TRYAGAIN')} onPress={onRetry} />
    </View>
  )
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.white },
  veil: { pointerEvents: 'none' },
  dots: { width: 80, height: 40 },
  failure: { gap: 24, padding: 20 },
  sky: {
    width: 120,
    height: 120,
    borderRadius: 60,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLORS.home_bg,
  },
})
