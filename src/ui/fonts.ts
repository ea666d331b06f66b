/**
 * The two heaviest fonts are swapped on purpose: the design's "extra-bold" is Lato Black, and its "black" is Lato
 * ExtraBold.
 */
export const LATO_REGULAR = 'Lato-Regular'
const LATO_SEMI_BOLD = 'Lato-SemiBold'
export const LATO_BOLD = 'Lato-Bold'
export const LATO_EXTRA_BOLD = 'Lato-Black'
const LATO_BLACK = 'Lato-ExtraBold'

export const FONT_FAMILIES = {
  regular: LATO_REGULAR,
  'semi-bold': LATO_SEMI_BOLD,
  bold: LATO_BOLD,
  'extra-bold': LATO_EXTRA_BOLD,
  black: LATO_BLACK,
} as const

export type TextVariant = keyof typeof FONT_FAMILIES
