import { COLORS } from '../../src/ui/colors'

/** Mixes two colours such as "#ff0000". `part` is the share of the second, from 0 to 1. */
function mixColors(first: string, second: string, part: number) {
  const channels = (color: string) => [1, 3, 5].map(at => parseInt(color.slice(at, at + 2), 16))
  const [a, b] = [channels(first), channels(second)]
  return (
    '#' +
    a
      .map((from, i) =>
        Math.round(from + (b[i]! - from) * part)
          .toString(16)
          .padStart(2, '0'),
      )
      .join('')
  )
}

/** The colours for drawings: those of the app, and a few that are mixed from them. */
export const INKS = {
  ...COLORS,
  gold: COLORS.loan_offer_title,
  gold_dark: mixColors(COLORS.loan_offer_title, COLORS.primary_900, 0.2),
  gold_light: mixColors(COLORS.loan_offer_title, COLORS.white, 0.48),
  green: COLORS.light_green,
  green_dark: mixColors(COLORS.light_green, COLORS.standard_dark_green, 0.3),
  green_light: mixColors(COLORS.light_green, COLORS.white, 0.8),
  sky: COLORS.home_bg,
  sea: COLORS.secondary,
  sea_dark: mixColors(COLORS.secondary, COLORS.black, 0.14),
}

export type Ink = keyof typeof INKS

/** Returns a colour in hexadecimal form, such as "#fa0080". Shortens "#ff0000" to "#f00". */
export const toHex = (ink: Ink) => INKS[ink].toLowerCase().replace(/^#(.)\1(.)\2(.)\3$/, '#$1$2$3')
