import { useEffect, useState } from 'react'
import { View } from 'react-native'
import LoadingDotsAnimation from '@/assets/animations/LoadingDotsAnimation.json'
import { useTexts } from '@/i18n/translator'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'

const PATIENCE_MS = 5000

/** Stands in a list whose rows are still being fetched. When they take too long, they can be asked for again. */
export function RowsOnTheWay({ onRetry }: { onRetry: () => void }) {
  const t = useTexts()
  const [attempt, setAttempt] = useState(0)
  const [lateAttempt, setLateAttempt] = useState<number>()
  useEffect(() => {
    const timer = setTimeout(() => setLateAttempt(attempt), PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [attempt])

  if (lateAttempt !== attempt) {
    return (
      <View role="progressbar" aria-label={t('swa:loading')}>
        <Lottie source={LoadingDotsAnimation} autoPlay loop style={{ width: 80, height: 40 }} />
      </View>
    )
  }
  return (
    <>
      <Text role="alert" color={COLORS.gray_700}>{t('SERVER_ERROR')}</Text>
      <TextButton
        label={t('try_again')}
        onPress={() => {
          setAttempt(attempt + 1)
          onRetry()
        }}
      />
    </>
  )
}
