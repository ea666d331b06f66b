/*
 * Shows a placeholder page headed by the current route's name, with buttons that lead away from
 * it. The first calls `goHome`, which by default closes all screens and opens the home page; the
 * second appears only if there is a screen to go back to. `comingSoon` returns the component
 * without rendering it.
 */
import { useNavigation, useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { SendIcon } from '@/assets/icons/SendIcon'
import { useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { Container } from '@/ui/frame/Container'
import { Text } from '@/ui/Text'
import { resetToHomePage } from './flowReset'

/** Holds the place of a screen that is still to be built. */
export function ComingSoon({ goHome = resetToHomePage }) {
  // The heading is the raw route name, not a translated text, so one component can stand in for
  // different routes.
  const { name } = useRoute()
  const navigation = useNavigation()
  const t = useTexts()
  return (
    <Container paddingForTablet>
      <View style={styles.middle}>
        <View style={styles.disc}>
          <SendIcon width={40} height={40} color={COLORS.secondary} />
        </View>
        <Text role="heading" variant="extra-bold" size={20} align="center">
          {name}
        </Text>
      </View>
      <View style={styles.ways}>
        <Button label={t('swa:back_to_home')} onPress={goHome} />
        {navigation.canGoBack() && <TextButton label={t('back')} onPress={navigation.goBack} />}
      </View>
    </Container>
  )
}

/** For the line of a navigator's table. */
export const comingSoon = () => ComingSoon

/**
 * The disc is a circle because its radius, 48, is half of its side, 96.
 */
const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 20 },
  disc: {
    width: 96,
    height: 96,
    borderRadius: 48,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLORS.secondary_light,
  },
  ways: { paddingHorizontal: 20, paddingBottom: 24, gap: 4 },
})
