import { useMemo, type Ref } from 'react'
import { Text as NativeText, type TextProps as NativeTextProps, type TextStyle } from 'react-native'
import { useLanguage } from '@/i18n/translator'
import { COLORS } from './colors'
import { useDimensions } from './dimensions'
import { FONT_FAMILIES, type TextVariant } from './fonts'

export type TextProps = NativeTextProps & {
  variant?: TextVariant
  /** Font size in the design. It is scaled to the device. */
  size?: number
  /** Multiplies the font size, after it was scaled to the device. */
  scale?: number
  /** A multiple of the font size. */
  lineHeight?: number
  color?: string
  align?: TextStyle['textAlign']
  underline?: boolean
  uppercase?: boolean
  ref?: Ref<NativeText>
}

/** Chinese characters need two more points to be as readable as Latin letters. */
const CHINESE_EXTRA = 2

/**
 * Returns a font size of the design, scaled to the device and multiplied by `scale`. It is 2 points larger if the app
 * is in Chinese. Use this hook for inputs. A `Text` scales its font size itself.
 */
export function useFontSize(size: number, scale = 1) {
  const { responsiveSize } = useDimensions()
  return responsiveSize(size) * scale + (useLanguage() === 'tc' ? CHINESE_EXTRA : 0)
}

/** Shows text in the app's font. Use it instead of React Native's `Text`. */
export function Text({
  variant = 'regular',
  size = 14,
  scale = 1,
  lineHeight = 1.5,
  color = COLORS.black,
  align,
  underline,
  uppercase,
  style,
  ...rest
}: TextProps) {
  const fontSize = useFontSize(size, scale)
  const look = useMemo(
    () => ({
      fontFamily: FONT_FAMILIES[variant] ?? FONT_FAMILIES.regular,
      fontSize,
      lineHeight: fontSize * lineHeight,
      color,
      ...(align && { textAlign: align }),
      ...(underline && { textDecorationLine: 'underline' as const }),
      ...(uppercase && { textTransform: 'uppercase' as const }),
    }),
    [fontSize, variant, lineHeight, color, align, underline, uppercase],
  )

  return <NativeText allowFontScaling={false} {...rest} style={[look, style]} />
}
