import { View, type TextStyle } from 'react-native'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { Text } from '../Text'
import { HtmlPicture } from './HtmlPicture'
import { HtmlInlineText } from './HtmlInlineText'
import { getListMarker } from './listMarkers'
import type { Block } from './parseHtml'
import type { HtmlStyleSheet } from './useHtmlFonts'

type HtmlBlockProps = {
  block: Block
  styleSheet: HtmlStyleSheet
  /** Margin above the block, in points. */
  above: number
  /** Text styles that the HTML sets on the blocks around this one. */
  authored?: TextStyle
  /** The number or bullet of a list item. */
  marker?: string
}

const ROLES: Record<string, 'list' | 'listitem'> = { ol: 'list', ul: 'list', li: 'listitem' }

/** Shows one block of an HTML text, with everything in it. */
export function HtmlBlock({ block, styleSheet, above, authored, marker }: HtmlBlockProps) {
  const styles = useStyle()
  const { tag, source, label, columns } = block
  const look = { ...styleSheet.tags.div, ...styleOf(block, styleSheet), ...authored, ...block.style }
  const text = partOf(look, 'text')
  const box = { ...partOf(look, 'box'), marginTop: above, marginBottom: 0 }
  if (tag === 'hr') return <View style={[styles.line, box]} />
  if (source) return <HtmlPicture source={source} label={label} style={{ marginTop: above }} />

  const inherited = { ...authored, ...partOf(block.style, 'text') }
  let item = block.start ?? 1
  let gap = 0
  const content = block.content.map((part, index) => {
    const before = gap
    gap = 'spans' in part ? 0 : getCollapsedMargin(part, 'Bottom', styleSheet)
    if ('spans' in part) {
      return (
        <Text key={index} role={/^h\d$/.test(tag) ? 'heading' : undefined} style={[text, { marginTop: before }]}>
          <HtmlInlineText spans={part.spans} styleSheet={styleSheet} />
        </Text>
      )
    }
    return (
      <HtmlBlock
        key={index}
        block={part}
        styleSheet={styleSheet}
        above={index && Math.max(before, getCollapsedMargin(part, 'Top', styleSheet))}
        authored={inherited}
        marker={part.tag === 'li' ? (tag === 'ol' ? getListMarker(item++, block.numbering) : '•') : undefined}
      />
    )
  })

  if (marker) {
    return (
      <View role="listitem" style={[styles.row, box]}>
        <Text style={[text, styles.marker]}>{marker}</Text>
        <View style={styles.item}>{content}</View>
      </View>
    )
  }
  return (
    <View role={ROLES[tag]} style={[box, tag === 'tr' && styles.row, isCell(tag) && { flex: columns }]}>
      {content}
    </View>
  )
}

const isCell = (tag: string) => tag === 'td' || tag === 'th'

const styleOf = ({ tag, classes }: Block, styleSheet: HtmlStyleSheet): TextStyle =>
  Object.assign({}, styleSheet.tags[tag], ...classes.map(name => styleSheet.classes[name]))

/**
 * Returns the text styles or the box styles. React Native's text doesn't inherit from views, so each gets its own
 * part.
 */
const partOf = (style: TextStyle, part: 'text' | 'box'): TextStyle =>
  Object.fromEntries(
    Object.entries(style).filter(([name]) => /^(margin|padding|background)/.test(name) === (part === 'box')),
  )

/**
 * Returns the margin above or below a block, in points. As in CSS, the margins of a block and of its first or last
 * inner block don't add up: only the greatest one counts.
 */
export function getCollapsedMargin(block: Block, side: 'Top' | 'Bottom', styleSheet: HtmlStyleSheet): number {
  const own = { ...styleOf(block, styleSheet), ...block.style }[`margin${side}`]
  const outermost = block.content.at(side === 'Top' ? 0 : -1)
  const inner =
    !outermost || 'spans' in outermost || isCell(block.tag) ? 0 : getCollapsedMargin(outermost, side, styleSheet)
  return Math.max(typeof own === 'number' ? own : 0, inner)
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  row: { flexDirection: 'row' },
  marker: { minWidth: responsiveSize(20), paddingRight: responsiveSize(4), textAlign: 'left' },
  item: { flex: 1 },
  line: { height: 1, backgroundColor: COLORS.gray_400 },
}))
