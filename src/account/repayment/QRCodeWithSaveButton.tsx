import { Image, StyleSheet, View, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native'
import { DummyRepaymentQR } from '@/core/tables/dummyRepaymentQr'
import { useTexts } from '@/i18n/translator'
import { CodeCover, SaveButton } from './SaveButton'

type QRCodeWithSaveButtonProps = {
  qrCode?: { uri: string }
  /** Called when the Save button is pressed. */
  onPress: () => void
  imageStyle?: StyleProp<ImageStyle>
  buttonStyle?: StyleProp<ViewStyle>
  dimLayerStyle?: StyleProp<ViewStyle>
  /** Puts the button beside the QR code instead of below it. */
  isLow?: boolean
}

const PLACEHOLDER = { uri: `data:image/png;base64,${DummyRepaymentQR}` }

/** Shows a QR code and the button that saves it. Without a `qrCode` it shows a covered placeholder. */
export function QRCodeWithSaveButton({
  qrCode,
  onPress,
  imageStyle,
  buttonStyle,
  dimLayerStyle,
  isLow = false,
}: QRCodeWithSaveButtonProps) {
  const t = useTexts('repayment')
  return (
    <View style={[styles.box, isLow && styles.low]}>
      <Image
        source={qrCode ?? PLACEHOLDER}
        resizeMode="cover"
        role="img"
        aria-label={t('form_header_title')}
        aria-hidden={!qrCode}
        style={imageStyle}
      />
      <SaveButton disabled={!qrCode} onPress={onPress} style={buttonStyle} />
      {!qrCode && <CodeCover style={dimLayerStyle} />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { alignSelf: 'center', alignItems: 'center' },
  low: { flexDirection: 'row', gap: 24 },
})
