import { processColor, type TextStyle } from 'react-native'
import { LATO_BOLD } from '../fonts'

type Reader = (value: string) => TextStyle

/** In points. Limits margins and paddings, so that a text can't move its blocks off the page or over other content. */
const WIDEST = 60
const UNITS: Record<string, number> = { px: 1, pt: 4 / 3, em: 12, rem: 12 }

function length(value: string) {
  const [, number, unit = 'px'] = /^(\d*\.?\d+)(px|pt|em|rem)?$/.exec(value) ?? []
  return number === undefined ? undefined : Math.min(WIDEST, Number(number) * (UNITS[unit] ?? 1))
}

const COLOUR = /^(#[\da-f]{3,8}|[a-z]+|(rgb|hsl)a?\([\d\s.,%/]+\))$/
const colour = (value: string) => (COLOUR.test(value) ? value : undefined)

/** Returns the colour in a `background` value, which may also name an image and its position. */
const colourIn = (value: string) => value.match(/[\w#-]+(\([^)]*\)?)?/g)?.find(part => processColor(part) != null)

const oneOf = <Value extends string>(value: string, ...known: Value[]) => known.find(one => one === value)

const SIDES = ['Top', 'Right', 'Bottom', 'Left']
const space = (name: 'margin' | 'padding'): Record<string, Reader> => ({
  [name](value) {
    const lengths = value.split(/\s+/).map(length)
    return Object.fromEntries(SIDES.map((side, i) => [name + side, lengths[i] ?? lengths[i - 2] ?? lengths[0]]))
  },
  ...Object.fromEntries(
    SIDES.map(side => [`${name}-${side.toLowerCase()}`, (value: string) => ({ [name + side]: length(value) })]),
  ),
})

/** The CSS properties that a text may set. Font sizes and font families are always the app's. */
const READERS: Record<string, Reader> = {
  color: value => ({ color: colour(value) }),
  'background-color': value => ({ backgroundColor: colour(value) }),
  background: value => ({ backgroundColor: colourIn(value) }),
  'text-align': value => ({ textAlign: oneOf(value, 'left', 'right', 'center', 'justify') }),
  'text-decoration': value => ({ textDecorationLine: oneOf(value, 'none', 'underline', 'line-through') }),
  'font-weight': value => (/^(bold|bolder|[6-9]00)$/.test(value) ? { fontFamily: LATO_BOLD } : {}),
  'font-style': value => ({ fontStyle: oneOf(value, 'normal', 'italic') }),
  ...space('margin'),
  ...space('padding'),
}

/**
 * Converts the `style` attribute of an HTML tag to a React Native style. Ignores properties that a text may not set,
 * such as font sizes. `align` is the tag's `align` attribute, which older texts use in place of `text-align`.
 */
export function parseStyleAttribute(css = '', align = ''): TextStyle {
  const found = [`text-align:${align}`, ...css.split(';')].flatMap(rule => {
    const [name = '', value = ''] = rule
      .toLowerCase()
      .split(/:([^]*)/)
      .map(part => part.replace('!important', '').trim())
    return Object.hasOwn(READERS, name) ? Object.entries(READERS[name]?.(value) ?? {}) : []
  })
  return Object.fromEntries(found.filter(([, value]) => value !== undefined))
}
