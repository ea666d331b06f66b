import { View, type TextStyle } from 'react-native'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { Text } from '../Text'
import { HtmlPicture } from './HtmlPicture'
import { HtmlWords } from './HtmlWords'
import { markerOf } from './listMarkers'
import type { Block } from './parseHtml'
import type { HtmlFonts } from './useHtmlFonts'

type HtmlBlockProps = {
  block: Block
  fonts: HtmlFonts
  /** Free space above it. */
  above: number
  /** What the text itself says about its look, in the blocks around this one. */
  authored?: TextStyle
  /** The number or point before a list's item. */
  marker?: string
}

const ROLES: Record<string, 'list' | 'listitem'> = { ol: 'list', ul: 'list', li: 'listitem' }

/** One block of a text, with all that is in it. */
export function HtmlBlock({ block, fonts, above, authored, marker }: HtmlBlockProps) {
  const styles = useStyle()
  const { tag, source, label, columns } = block
  const look = { ...fonts.tags.div, ...styleOf(block, fonts), ...authored, ...block.style }
  const text = partOf(look, 'text')
  const box = { ...partOf(look, 'box'), marginTop: above, marginBottom: 0 }
  if (tag === 'hr') return <View style={[styles.line, box]} />
  if (source) return <HtmlPicture source={source} label={label} style={{ marginTop: above }} />

  const inherited = { ...authored, ...partOf(block.style, 'text') }
  let item = block.start ?? 1
  let gap = 0
  const content = block.content.map((part, index) => {
    const before = gap
    gap = 'spans' in part ? 0 : spaceBeside(part, 'Bottom', fonts)
    if ('spans' in part) {
      return (
        <Text key={index} role={/^h\d$/.test(tag) ? 'heading' : undefined} style={[text, { marginTop: before }]}>
          <HtmlWords spans={part.spans} fonts={fonts} />
        </Text>
      )
    }
    return (
      <HtmlBlock
        key={index}
        block={part}
        fonts={fonts}
        above={index && Math.max(before, spaceBeside(part, 'Top', fonts))}
        authored={inherited}
        marker={part.tag === 'li' ? (tag === 'ol' ? markerOf(item++, block.numbering) : '•') : undefined}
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

const styleOf = ({ tag, classes }: Block, fonts: HtmlFonts): TextStyle =>
  Object.assign({}, fonts.tags[tag], ...classes.map(name => fonts.classes[name]))

/** Text doesn't take its look from the views around it, so each gets its own part of a style. */
const partOf = (style: TextStyle, part: 'text' | 'box'): TextStyle =>
  Object.fromEntries(
    Object.entries(style).filter(([name]) => /^(margin|padding|background)/.test(name) === (part === 'box')),
  )

/** Neighbours share the space between them, and so do a block and the first or last one in it. */
export function spaceBeside(block: Block, side: 'Top' | 'Bottom', fonts: HtmlFonts): number {
  const own = { ...styleOf(block, fonts), ...block.style }[`margin${side}`]
  const outermost = block.content.at(side === 'Top' ? 0 : -1)
  const inner = !outermost || 'spans' in outermost || isCell(block.tag) ? 0 : spaceBeside(outermost, side, fonts)
  return Math.max(typeof own === 'number' ? own : 0, inner)
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  row: { flexDirection: 'row' },
  marker: { minWidth: responsiveSize(20), paddingRight: responsiveSize(4), textAlign: 'left' },
  item: { flex: 1 },
  line: { height: 1, backgroundColor: COLORS.gray_400 },
}))
