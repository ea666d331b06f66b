import { View } from 'react-native'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { useTexts, type TextKey } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Container } from '@/ui/frame/Container'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'

type RetryPageProps = {
  message?: TextKey
  onRetry: () => void
  /** Adds a button for going home. For pages without another way out. */
  onLeave?: () => void
}

/** Shown in place of a screen that couldn't be loaded: a message, and a button that tries again. */
export const RetryPage = (notice: RetryPageProps) => (
  <Container paddingForTablet>
    <RetryNotice {...notice} />
  </Container>
)

/** Shown in place of a part of a screen that couldn't be loaded: a message, and a button that tries again. */
export function RetryNotice({ message = 'common:SERVER_ERROR', onRetry, onLeave }: RetryPageProps) {
  const style = useStyle()
  const t = useTexts()
  return (
    <View style={style.content}>
      <View style={style.disc}>
        <DocumentIcon width={40} height={40} />
      </View>
      <Text {...useInitialFocus()} align="center" color={COLORS.gray_900}>
        {t(message)}
      </Text>
      <Button label={t('DOCUMENTSUBMISSION.TRYAGAIN')} onPress={onRetry} />
      {onLeave && <TextButton label={t('BUTTON.back_to_home')} onPress={onLeave} />}
    </View>
  )
}

const useStyle = makeStyle(() => ({
  disc: {
    width: 96,
    height: 96,
    borderRadius: 48,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLORS.secondary_light,
  },
  content: { flex: 1, justifyContent: 'center', gap: 24, paddingHorizontal: 20 },
}))
