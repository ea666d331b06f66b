import type { ReactNode } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import type { TextVariant } from '../fonts'
import { DebouncedTouchableOpacity, type DebouncedTouchableOpacityProps } from '../press/DebouncedTouchableOpacity'
import { useDebouncedPress } from '../press/pressHandlers'
import { Text } from '../Text'
import { getTimerAccessibility } from '../TimerText'

/** The props that all push buttons share. Other props are passed on to the touchable. */
export type ButtonOptions = Omit<DebouncedTouchableOpacityProps, 'onPress' | 'style' | 'children'> & {
  label?: string
  /** How many more seconds the button stays disabled. Shown after the label, unless it is 0. Also set `disabled`. */
  secondsLeft?: number
  onPress?: () => void
  disabled?: boolean
  /** Stretches across the parent. */
  full?: boolean
  size?: 'm' | 's' | 'xs'
  margin?: 'm' | 's' | 'xs' | 'none'
  uppercase?: boolean
  labelStyle?: StyleProp<TextStyle>
  labelVariant?: TextVariant
  labelColor?: string
  labelSize?: number
  /** Shows the icon, on the left unless `rightIcon` is set too. */
  icon?: boolean
  rightIcon?: boolean
  iconComponent?: ReactNode
  /**
   * Accepts presses in quick succession. Only `debounceDelay` applies then, and not the longer pause after each
   * press.
   */
  inBottomSheet?: boolean
  /** Milliseconds without a press after which the next one counts. */
  debounceDelay?: number
}

type BaseButtonProps = Omit<ButtonOptions, 'icon' | 'rightIcon' | 'iconComponent'> & {
  /** The look of this kind of button. `buttonStyle` comes from the caller and overrides it. */
  base: StyleProp<ViewStyle>
  buttonStyle?: StyleProp<ViewStyle>
  left?: ReactNode
  right?: ReactNode
  rightIconStyle?: StyleProp<ViewStyle>
}

/** Widens the touch area, because on small phones the buttons are smaller than a fingertip. */
const SLOP = 4

/** The base of `Button`, `SecondaryButton` and `TextButton`. */
export function BaseButton({
  base,
  buttonStyle,
  left,
  right,
  rightIconStyle,
  label = '',
  secondsLeft = 0,
  onPress,
  full,
  size = 'm',
  margin = 'none',
  uppercase,
  labelStyle,
  labelVariant,
  labelColor,
  labelSize,
  inBottomSheet,
  debounceDelay,
  commits,
  ...rest
}: BaseButtonProps) {
  const style = useStyle()
  const t = useTexts()
  const press = useDebouncedPress(onPress, debounceDelay, commits)
  const time = secondsLeft > 0 && `${secondsLeft}${t('time_second')}`
  const shownLabel = time ? `${label} (${time})` : label
  const timer = time ? getTimerAccessibility(`${label}, ${t('spoken.time_left')}`, time) : undefined
  const words = (
    <Text
      {...(timer && { 'aria-hidden': true })}
      variant={labelVariant}
      size={labelSize}
      color={labelColor}
      uppercase={uppercase}
      align="center"
      style={[style.label, labelStyle]}
    >
      {shownLabel}
    </Text>
  )
  return (
    <DebouncedTouchableOpacity
      aria-label={shownLabel}
      {...timer}
      hitSlop={SLOP}
      {...(inBottomSheet && { debounceTime: 0 })}
      {...rest}
      commits={commits}
      style={[base, full && style.full, rest.disabled && style.disabled, style[size], MARGINS[margin], buttonStyle]}
      onPress={press}
    >
      {left ? (
        <View style={style.labelWithIcon}>
          <View style={style.leftIcon} testID="left_button_icon">
            {left}
          </View>
          {words}
        </View>
      ) : (
        words
      )}
      {right && (
        <View style={[style.rightIcon, rightIconStyle]} testID="right_button_icon">
          {right}
        </View>
      )}
    </DebouncedTouchableOpacity>
  )
}

const MARGINS = {
  m: { marginVertical: 16 },
  s: { marginVertical: 8 },
  xs: { marginVertical: 4 },
  none: { marginVertical: 0 },
}

const useStyle = makeStyle(({ responsiveSize }) => {
  const iconBox = {
    width: responsiveSize(20),
    height: responsiveSize(20),
    alignItems: 'center',
    justifyContent: 'center',
  } as const
  return {
    full: { alignSelf: 'stretch' },
    disabled: { backgroundColor: 'rgba(96,96,96,0.5)' },
    m: {},
    s: { paddingVertical: 12 },
    xs: { paddingVertical: 10 },
    label: { flexShrink: 1 },
    labelWithIcon: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
    leftIcon: { ...iconBox, marginRight: responsiveSize(8) },
    rightIcon: { ...iconBox, marginLeft: responsiveSize(8) },
  }
})

/** The style of the filled button. The outlined one builds on it. */
export const useButtonStyle = makeStyle(({ responsiveSize }) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    minHeight: responsiveSize(48),
    paddingVertical: 14,
    paddingHorizontal: 24,
    borderRadius: 12,
    backgroundColor: COLORS.primary,
  },
}))
