import { Text, type TextStyle } from 'react-native'
import { pressableWords } from '../text/pressableWords'
import { openHtmlLink } from './openHtmlLink'
import type { Mark, Span } from './parseHtml'
import type { HtmlFonts } from './useHtmlFonts'

/** The words of a paragraph. They take on its style; a link stays one link, however many styles its words have. */
export function HtmlWords({ spans, fonts }: { spans: Span[]; fonts: HtmlFonts }) {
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
        <Text key={at} style={marks.map(mark => styleOf(mark, fonts))}>
          {text}
        </Text>
      ) : (
        text
      ),
    )
    const href = link?.href
    return href ? (
      <Text key={index} {...pressableWords('link', () => openHtmlLink(href))}>
        {words}
      </Text>
    ) : (
      words
    )
  })
}

/** A plain span keeps the look around it: inside bold text it stays bold. */
const styleOf = ({ tag, classes, style }: Mark, { tags, classes: looks }: HtmlFonts): TextStyle =>
  Object.assign({}, tag !== 'span' && tags[tag], ...classes.map(name => looks[name]), style)
