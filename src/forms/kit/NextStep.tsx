import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { useKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

/** Shows the name of the next step, unless the keyboard is open. */
export const NextStep = memo(function NextStep({ step = '' }: { step?: string }) {
  const t = useTexts()
  const { visible } = useKeyboard()
  if (!step || visible) return null
  return (
    <View style={styles.strip} testID="nextStep__test">
      <Text size={10} color={COLORS.gray_900} align="center">
        {t('next_step')} {step}
      </Text>
    </View>
  )
})

const styles = StyleSheet.create({
  // Leaves room for the floating button.
  strip: { paddingHorizontal: 80, paddingBottom: 10, backgroundColor: COLORS.white },
})
