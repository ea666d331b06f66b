import { Text, type TextStyle } from 'react-native'
import { getPressableTextProps } from '../text/getPressableTextProps'
import { openHtmlLink } from './openHtmlLink'
import type { Mark, Span } from './parseHtml'
import type { HtmlStyleSheet } from './useHtmlFonts'

/**
 * Shows the words of a paragraph, which inherit its style. A link stays one link, even if its words have several
 * styles.
 */
export function HtmlInlineText({ spans, styleSheet }: { spans: Span[]; styleSheet: HtmlStyleSheet }) {
  const stretches: { link?: Mark; spans: Span[] }[] = []
  for (const span of spans) {
    const link = span.marks.find(mark => mark.href)
    const last = stretches.at(-1)
    if (last && last.link === link) last.spans.push(span)
    else stretches.push({ link, spans: [span] })
  }
  return stretches.map(({ link, spans }, index) => {
    const words = spans.map(({ text, marks }, at) =>
      marks.length ? (
        <Text key={at} style={marks.map(mark => styleOf(mark, styleSheet))}>
          {text}
        </Text>
      ) : (
        text
      ),
    )
    const href = link?.href
    return href ? (
      <Text key={index} {...getPressableTextProps('link', () => openHtmlLink(href))}>
        {words}
      </Text>
    ) : (
      words
    )
  })
}

/** A plain span keeps the style around it: inside bold text it stays bold. */
const styleOf = ({ tag, classes, style }: Mark, { tags, classes: looks }: HtmlStyleSheet): TextStyle =>
  Object.assign({}, tag !== 'span' && tags[tag], ...classes.map(name => looks[name]), style)
