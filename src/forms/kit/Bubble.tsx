import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { isIOS, makeStyle } from '@/ui/dimensions'
import { Text, type TextProps } from '@/ui/Text'

type BubbleProps = {
  label?: string
  labelVariant?: TextProps['variant']
  show?: boolean
  hideWhenKeyboardUp?: boolean
  backgroundColor?: string
  bubbleStyle?: StyleProp<ViewStyle>
}

/** Shows a hint above the footer, with a small arrow that points down at it. */
export function Bubble({
  label = '',
  labelVariant = 'bold',
  show = true,
  hideWhenKeyboardUp = true,
  backgroundColor = COLORS.secondary_100,
  bubbleStyle,
}: BubbleProps) {
  const style = useStyle()
  const { visible, height } = useKeyboard()
  if (!show || (visible && hideWhenKeyboardUp)) return null
  const bottom = !visible ? 40 : isIOS ? height - 30 : 0
  return (
    <View style={[style.bubble, { bottom }, bubbleStyle]}>
      <View style={[style.card, { backgroundColor }]}>
        <Text size={11} variant={labelVariant}>
          {label}
        </Text>
      </View>
      <View style={[style.pointer, { borderTopColor: backgroundColor }]} />
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  bubble: { position: 'absolute', left: 20, right: 20, alignItems: 'flex-start', pointerEvents: 'none' },
  card: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: 12 },
  pointer: {
    marginLeft: 20,
    borderLeftWidth: responsiveSize(7),
    borderRightWidth: responsiveSize(7),
    borderTopWidth: responsiveSize(9),
    borderLeftColor: COLORS.transparent,
    borderRightColor: COLORS.transparent,
  },
}))
