import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { Path, Svg } from '@/assets/shapes'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { generateCircleKBarCodeContent } from './circleK'
import { encodeCode128 } from './code128'
import { CodeCover, SaveButton } from './SaveButton'

type CircleKBarCodeProps = {
  loanAccountNo: string
  /** The number of the sub-account, or 0. */
  loanNo: number
  /** The amount to repay, in Hong Kong dollars. */
  loanAmount: number
  /** Called when the Save button is pressed. Without it, there is no such button. */
  onPress?: () => void
  buttonStyle?: StyleProp<ViewStyle>
  /** Covers the barcode, because it can't be used yet. */
  showDimQRLayer?: boolean
  dimLayerStyle?: StyleProp<ViewStyle>
  /** The largest share of the window's width that the bars may take, from 0 to 1. */
  barCodeMaxWidthRatio?: number
  /** Hides the digits below the bars. */
  hideBarCodeNo?: boolean
}

/** Shows the barcode for a cash repayment at Circle K, a convenience store. */
export function CircleKBarCode({
  loanAccountNo,
  loanNo,
  loanAmount,
  onPress,
  buttonStyle,
  showDimQRLayer = false,
  dimLayerStyle,
  barCodeMaxWidthRatio = 0.8,
  hideBarCodeNo = false,
}: CircleKBarCodeProps) {
  const t = useTexts('repayment')
  const { windowWidth } = useDimensions()
  const content = generateCircleKBarCodeContent(loanAccountNo, loanNo, loanAmount)
  return (
    <View>
      <View style={[styles.code, hideBarCodeNo && styles.alone]}>
        <View role="img" aria-label={t('repayment_qr_info.CIRCLE_K')} aria-hidden={showDimQRLayer}>
          <Bars content={content} maxWidth={windowWidth * barCodeMaxWidthRatio} />
        </View>
        {!hideBarCodeNo && (
          <Text size={12} align="center" aria-hidden={showDimQRLayer}>
            {content}
          </Text>
        )}
      </View>
      {onPress && <SaveButton disabled={showDimQRLayer} onPress={onPress} style={buttonStyle} />}
      {showDimQRLayer && <CodeCover style={dimLayerStyle} />}
    </View>
  )
}

const WIDEST_UNIT = 2
const HEIGHT = 100

function Bars({ content, maxWidth }: { content: string; maxWidth: number }) {
  const widths = encodeCode128(content)
  const total = widths.reduce((sum, width) => sum + width, 0)
  let at = 0
  const bars = widths.map((width, index) => {
    const bar = index % 2 ? '' : `M${at} 0h${width}v1h-${width}z`
    at += width
    return bar
  })
  return (
    <Svg
      width={Math.min(maxWidth, total * WIDEST_UNIT)}
      height={HEIGHT}
      viewBox={`0 0 ${total} 1`}
      preserveAspectRatio="none"
    >
      <Path d={bars.join('')} fill={COLORS.black} />
    </Svg>
  )
}

const styles = StyleSheet.create({
  code: { alignItems: 'center', paddingTop: 2, backgroundColor: COLORS.white },
  alone: { paddingBottom: 12 },
})
