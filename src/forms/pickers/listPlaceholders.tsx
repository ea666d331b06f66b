import { useEffect, useState } from 'react'
import { View } from 'react-native'
import LoadingDotsAnimation from '@/assets/animations/LoadingDotsAnimation.json'
import { useTexts } from '@/i18n/translator'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { LiveRegion } from '@/ui/LiveRegion'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'

/** Returns true once the component has been mounted for `time` ms. */
function usePassed(time: number) {
  const [hasPassed, setPassed] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setPassed(true), time)
    return () => clearTimeout(timer)
  }, [time])
  return hasPassed
}

/**
 * Shows an animation while the rows of a list are loading. It appears after 300 ms, because most rows arrive sooner.
 */
export function LoadingRows() {
  const t = useTexts()
  const isLate = usePassed(300)
  return (
    <View role="progressbar" aria-label={t('swa:loading')} style={{ height: 40 }}>
      {isLate && <Lottie source={LoadingDotsAnimation} autoPlay loop style={{ width: 80, height: 40 }} />}
    </View>
  )
}

type RetryProps = { onRetry: () => void }

/** Shows that the rows of a list couldn't be loaded, and a button that loads them again. */
export function RowsFailed({ onRetry }: RetryProps) {
  const t = useTexts()
  return (
    <>
      <LiveRegion role="alert" spoken={t('SERVER_ERROR')}>
        <Text align="center" color={COLORS.gray_700}>
          {t('SERVER_ERROR')}
        </Text>
      </LiveRegion>
      <TextButton label={t('try_again')} labelColor={COLORS.primary} labelSize={13} onPress={onRetry} />
    </>
  )
}

/**
 * Shows that the rows of a list are loading, and after 5 seconds an error with a retry button. For requests that don't
 * report a failure.
 */
export function LoadingRowsWithRetry({ onRetry }: RetryProps) {
  return usePassed(5000) ? <RowsFailed onRetry={onRetry} /> : <LoadingRows />
}
