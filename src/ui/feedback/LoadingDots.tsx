import { useEffect, useState } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import LoadingDotsAnimation from '@/assets/animations/LoadingDotsAnimation.json'
import { useTexts } from '@/i18n/translator'
import { Lottie } from '../Lottie'

const PATIENCE_MS = 300

/**
 * Shows loading dots in place of content that hasn't arrived. They appear after `PATIENCE_MS`, because most content
 * arrives sooner. `ground` is the style of a background that appears with them.
 */
export function LoadingDots({ ground }: { ground?: StyleProp<ViewStyle> }) {
  const t = useTexts('swa')
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [])
  return (
    <View role="progressbar" aria-label={t('loading')} aria-busy style={[styles.middle, isLate && ground]}>
      {isLate && <Lottie source={LoadingDotsAnimation} autoPlay loop style={styles.dots} />}
    </View>
  )
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dots: { width: 80, height: 40 },
})
