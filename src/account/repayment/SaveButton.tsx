import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { DownloadIcon } from '@/assets/icons/DownloadIcon'
import { useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { useIcons } from '@/ui/dimensions'

type SaveButtonProps = { disabled: boolean; onPress: () => void; style?: StyleProp<ViewStyle> }

/** Shows the button that saves a repayment code as an image. */
export function SaveButton({ disabled, onPress, style }: SaveButtonProps) {
  const t = useTexts('repayment')
  const { ICON_SIZE_S } = useIcons()
  return (
    <Button
      label={t('repayment_qr_info.save_button')}
      labelSize={16}
      uppercase={false}
      full={false}
      leftIconComponent={<DownloadIcon {...ICON_SIZE_S} color={COLORS.white} />}
      disabled={disabled}
      buttonStyle={style}
      onPress={onPress}
    />
  )
}

/** Covers a repayment code that can't be used yet, and its button. */
export const CodeCover = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View testID="dim-layer" style={[StyleSheet.absoluteFill, styles.veil, style]} />
)

const styles = StyleSheet.create({
  veil: { backgroundColor: COLORS.white, opacity: 0.93 },
})
