import type { StackNavigationOptions } from '@react-navigation/stack'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import LoadingDotsAnimation from '@/assets/animations/LoadingDotsAnimation.json'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '../colors'
import { Container } from '../frame/Container'
import { Lottie } from '../Lottie'

/** Stands in for a screen whose code is on its way, in the frame that the screen will have. */
export function ScreenPlaceholder({ headerShown = true, presentation }: StackNavigationOptions) {
  if (presentation === 'transparentModal') return null
  return headerShown ? (
    <Container>
      <Dots />
    </Container>
  ) : (
    <View style={styles.page}>
      <Dots />
    </View>
  )
}

const PATIENCE_MS = 300

/** Most screens arrive before anybody would look for a sign of life. */
function Dots() {
  const t = useTexts('swa')
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [])
  return (
    <View role="progressbar" aria-label={t('loading')} aria-busy style={styles.middle}>
      {isLate && <Lottie source={LoadingDotsAnimation} autoPlay loop style={styles.dots} />}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.white },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dots: { width: 80, height: 40 },
})
