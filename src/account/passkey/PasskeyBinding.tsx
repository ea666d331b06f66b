import { View } from 'react-native'
import { FingerprintIcon } from '@/assets/icons/FingerprintIcon'
import { LockIcon } from '@/assets/icons/LockIcon'
import { SecurityIcon } from '@/assets/icons/SecurityIcon'
import { PasskeySetup } from '@/assets/pictures/PasskeySetup'
import { replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { FormSection } from '@/forms/kit/FormSection'
import { FooterFrame } from '@/forms/kit/FooterFrame'
import { useTexts } from '@/i18n/translator'
import { useKeyboard } from '@/platform/keyboard'
import { Text } from '@/ui/Text'
import { Button } from '@/ui/buttons/Button'
import { TextButton } from '@/ui/buttons/TextButton'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions, useIcons } from '@/ui/dimensions'
import { passkeySkipBindingPopup } from './popUps'

const FEATURES = [
  [FingerprintIcon, 'feature.one'],
  [SecurityIcon, 'feature.two'],
  [LockIcon, 'feature.three'],
] as const

/** Shows what a passkey is good for, and offers to create one. */
export function PasskeyBinding() {
  const t = useTexts('passkey')
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const { BUTTON_ICON_SIZE } = useIcons()
  return (
    <ScrollContainer paddingForTablet footer={<PasskeyBindingFooter />}>
      <FormSection style={style.section}>
        <PasskeySetup height={responsiveSize(120)} />
        <Text role="heading" variant="bold" size={20} align="center">
          {t('setupSecureAccess')}
        </Text>
        <Text align="center">{t('setupSecureAccessDesc')}</Text>
        <View style={style.panel}>
          {FEATURES.map(([Icon, text]) => (
            <View key={text} style={style.row}>
              <Icon {...BUTTON_ICON_SIZE} />
              <Text style={style.text}>{t(text)}</Text>
            </View>
          ))}
        </View>
      </FormSection>
    </ScrollContainer>
  )
}

function PasskeyBindingFooter() {
  const t = useTexts('passkey')
  const style = useStyle()
  const keyboard = useKeyboard()
  return (
    <FooterFrame style={style.footer}>
      <Button label={t('setupNow')} onPress={() => replace(ROUTES.PasskeyBindingPersonalInfo)} />
      {!keyboard.visible && (
        <TextButton label={t('notNow')} labelColor={COLORS.gray_600} onPress={passkeySkipBindingPopup} />
      )}
    </FooterFrame>
  )
}

const useStyle = makeStyle(({ isTablet, tabletFormSpacing }) => ({
  section: { alignItems: 'center', gap: 12, paddingBottom: 20 },
  panel: {
    alignSelf: 'stretch',
    gap: 16,
    marginTop: 8,
    padding: 20,
    borderRadius: 12,
    backgroundColor: COLORS.secondary_50,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
  footer: { paddingHorizontal: isTablet ? tabletFormSpacing : 20, paddingBottom: 12, gap: 4 },
}))
