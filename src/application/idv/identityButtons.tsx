import { View } from 'react-native'
import { IamSmartCardEn } from '@/assets/pictures/IamSmartCardEn'
import { IamSmartCardTc } from '@/assets/pictures/IamSmartCardTc'
import { SmartIdentityCard } from '@/assets/pictures/SmartIdentityCard'
import { useLanguage, useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'

/** `onPressIn` is called when the touch begins, to show which button is meant. `onPress` makes the choice. */
type ChoiceProps = { isSelected: boolean; onPressIn: () => void; onPress: () => void }

/** Shows the button that chooses iAM Smart for the identity check. */
export function IamSmartButton({ isSelected, ...press }: ChoiceProps) {
  const style = useStyle()
  const t = useTexts('iAMSmart')
  const { responsiveSize } = useDimensions()
  const Picture = useLanguage() === 'en' ? IamSmartCardEn : IamSmartCardTc
  const buttonStyle = [style.iamSmart, isSelected && { borderColor: COLORS.dard_deep_forest_green }]
  return (
    <DebouncedPressable {...press} aria-label={t('authorize_form.continue_btn')} style={buttonStyle}>
      <Picture width={1.2 * responsiveSize(235)} height={0.9 * responsiveSize(151)} />
    </DebouncedPressable>
  )
}

/** Shows the button that chooses the identity card for the identity check. */
export function IdentityCardButton({ isSelected, ...press }: ChoiceProps) {
  const style = useStyle()
  const t = useTexts('hkidVerification')
  const { responsiveSize } = useDimensions()
  const buttonStyle = [style.smartCard, isSelected && { borderColor: COLORS.primary }]
  const version = t('id_card_version_no', { versionNo: '2018' })
  return (
    <DebouncedPressable {...press} aria-label={`${t('new_smart_id_card')}, ${version}`} style={buttonStyle}>
      <SmartIdentityCard width={1.2 * responsiveSize(240)} height={1.2 * responsiveSize(151)} />
      <Text variant="bold" color={COLORS.gray_900}>
        {t('new_smart_id_card')}
      </Text>
      <View style={style.version}>
        <Text size={11} color={COLORS.gray_900}>
          {version}
        </Text>
      </View>
    </DebouncedPressable>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => {
  const tile = { borderWidth: responsiveSize(2), borderColor: COLORS.transparent, overflow: 'hidden' } as const
  return {
    // Leaves a gap between the border of the picture, which is green too, and that of the selection.
    iamSmart: { ...tile, padding: responsiveSize(3), borderRadius: 25 + responsiveSize(5) },
    smartCard: {
      ...tile,
      alignItems: 'center',
      paddingBottom: responsiveSize(12),
      borderRadius: 20,
      backgroundColor: COLORS.secondary_light,
    },
    version: { marginTop: 4, paddingHorizontal: 10, borderRadius: 10, backgroundColor: COLORS.white },
  }
})
