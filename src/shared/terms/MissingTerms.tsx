import { View } from 'react-native'
import { changeLoading } from '@/app/appSlice'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { changeLanguage } from '@/core/language/languageSlice'
import { store } from '@/core/store'
import { i18n, useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Container } from '@/ui/frame/Container'
import { Text } from '@/ui/Text'

/** The terms could not be loaded, and nobody may agree to an empty page. */
export function MissingTerms() {
  const style = useStyle()
  const t = useTexts()
  return (
    <Container paddingForTablet>
      <View style={style.content}>
        <View style={style.disc}>
          <DocumentIcon width={40} height={40} />
        </View>
        <Text align="center" color={COLORS.gray_900}>
          {t('SERVER_ERROR')}
        </Text>
        <Button label={t('DOCUMENTSUBMISSION.TRYAGAIN')} onPress={loadTexts} />
      </View>
    </Container>
  )
}

/** The language switch loads what depends on the language, and takes the overlay away at its end. */
function loadTexts() {
  store.dispatch(changeLoading(true))
  store.dispatch(changeLanguage(i18n.language))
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
