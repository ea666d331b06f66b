import { useMemo } from 'react'
import type { TextStyle } from 'react-native'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { LATO_BOLD, LATO_REGULAR } from '../fonts'

export type HtmlStyles = Record<string, TextStyle>
/** The styles of HTML texts: by tag, and by the class names that the lender's editors use. */
export type HtmlStyleSheet = { tags: HtmlStyles; classes: HtmlStyles }

const useTagStyles = makeStyle(({ responsiveSize }): HtmlStyles => {
  const fontSize = responsiveSize(12)
  const base = { color: COLORS.gray_900, fontSize, lineHeight: fontSize * 1.5, fontFamily: LATO_REGULAR }
  const bold = { fontFamily: LATO_BOLD }
  return {
    span: base,
    div: base,
    p: base,
    table: base,
    th: base,
    tr: base,
    td: base,
    li: { ...base, textAlign: 'justify', marginBottom: 8 },
    ol: { ...base, marginBottom: 8 },
    a: { ...base, color: COLORS.primary },
    b: bold,
    strong: bold,
  }
})

const useClassStyles = makeStyle(({ responsiveSize }): HtmlStyles => {
  const fontSize = responsiveSize(12)
  const size = { fontSize, lineHeight: fontSize * 1.5 }
  return {
    'ul-li': size,
    'ol-li': { ...size, fontFamily: LATO_REGULAR },
    'nested-ol': { marginTop: 0 },
    'nested-li': { marginTop: 0, marginBottom: 0 },
  }
})

/** Defaults for what the tag styles above leave out. */
const useOtherStyles = makeStyle(({ responsiveSize }): HtmlStyles => {
  const em = responsiveSize(12)
  const apart = { marginTop: em, marginBottom: em }
  const heading = (size: number): TextStyle => ({
    fontFamily: LATO_BOLD,
    fontSize: em * size,
    lineHeight: em * size * 1.4,
    marginTop: em,
    marginBottom: em / 2,
  })
  const cell = { paddingTop: em / 3, paddingBottom: em / 3, paddingRight: em }
  const small = { fontSize: em * 0.8 }
  return {
    ...Object.fromEntries(['p', 'ul', 'ol', 'dl', 'table', 'hr', 'img', 'figure'].map(tag => [tag, apart])),
    ...Object.fromEntries([1.6, 1.4, 1.2, 1, 1, 1].map((size, index) => [`h${index + 1}`, heading(size)])),
    blockquote: { ...apart, marginLeft: 20, marginRight: 20 },
    dd: { marginLeft: 20 },
    caption: { textAlign: 'center' },
    td: cell,
    th: cell,
    small,
    sub: small,
    sup: small,
    big: { fontSize: em * 1.2 },
    i: { fontStyle: 'italic' },
    em: { fontStyle: 'italic' },
    a: { textDecorationLine: 'underline' },
    u: { textDecorationLine: 'underline' },
    ins: { textDecorationLine: 'underline' },
    s: { textDecorationLine: 'line-through' },
    del: { textDecorationLine: 'line-through' },
    strike: { textDecorationLine: 'line-through' },
  }
})

/** Returns the app's own styles for the lender's texts. */
const useHtmlFonts = () => ({ HTML_TAG_STYLE: useTagStyles(), HTML_CLASS_STYLE: useClassStyles() })

/**
 * Returns the styles for an HTML text, by default the app's own. If you pass `tagStyles`, they replace the app's styles
 * of all tags. A tag that `tagStyles` leaves out then looks much as in a browser.
 */
export function useHtmlStyleSheet(tagStyles?: HtmlStyles): HtmlStyleSheet {
  const others = useOtherStyles()
  const { HTML_TAG_STYLE: own, HTML_CLASS_STYLE: classes } = useHtmlFonts()
  return useMemo(() => {
    const given = tagStyles ?? own
    const tags = Object.keys({ ...others, ...given }).map(tag => [tag, { ...others[tag], ...given[tag] }])
    return { tags: Object.fromEntries(tags), classes }
  }, [others, own, classes, tagStyles])
}
