import { useEffect, useState } from 'react'
import { View } from 'react-native'
import LoadingDotsAnimation from '@/assets/animations/LoadingDotsAnimation.json'
import { useTexts } from '@/i18n/translator'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'

function usePassed(time: number) {
  const [hasPassed, setPassed] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setPassed(true), time)
    return () => clearTimeout(timer)
  }, [time])
  return hasPassed
}

/** The rows are on their way. Mostly they are there before anybody would look for a sign of life. */
export function Waiting() {
  const t = useTexts()
  const isLate = usePassed(300)
  return (
    <View role="progressbar" aria-label={t('swa:loading')} style={{ height: 40 }}>
      {isLate && <Lottie source={LoadingDotsAnimation} autoPlay loop style={{ width: 80, height: 40 }} />}
    </View>
  )
}

type TryAgainProps = { onRetry: () => void }

export function TryAgain({ onRetry }: TryAgainProps) {
  const t = useTexts()
  return (
    <>
      <Text role="alert" align="center" color={COLORS.gray_700}>
        {t('SERVER_ERROR')}
      </Text>
      <TextButton label={t('try_again')} labelColor={COLORS.primary} labelSize={13} onPress={onRetry} />
    </>
  )
}

/** For rows of which nobody says that they won't come. */
export function WaitingTooLong({ onRetry }: TryAgainProps) {
  return usePassed(5000) ? <TryAgain onRetry={onRetry} /> : <Waiting />
}
