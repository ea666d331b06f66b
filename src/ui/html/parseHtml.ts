import { Parser } from 'htmlparser2'
import type { TextStyle } from 'react-native'
import { readListNumbering } from './listMarkers'
import { parseStyleAttribute } from './parseStyleAttribute'

type Tag = { tag: string; classes: string[]; style: TextStyle }
/** A tag around some words, such as bold or a link. */
export type Mark = Tag & { href?: string }
/** Some words with the same formatting. */
export type Span = { text: string; marks: readonly Mark[] }
/** A text between blocks, in spans of equal formatting. */
export type Paragraph = { spans: Span[] }
/** A block of the text, such as a list or a table cell. */
export type Block = Tag & {
  content: (Block | Paragraph)[]
  /** The number of a list's first item. */
  start?: number
  numbering?: string
  /** How many columns a table cell covers. */
  columns?: number
  /** The URL of an image. `label` is its alternative text. */
  source?: string
  label?: string
}

const names = (list: string) => new Set(list.split(' '))

const BLOCKS = names(
  'address article aside blockquote caption center dd div dl dt figcaption figure footer h1 h2 h3 h4 h5 h6 header hr ' +
    'li main ol p section table tbody td tfoot th thead tr ul',
)
const MARKS = names('a b big del em i ins s small span strike strong sub sup u')
/** These tags are removed with their content. Of any other unknown tag, the text stays. */
const HIDDEN = names(
  'applet audio button canvas embed frame frameset head iframe input math noembed noframes noscript object option ' +
    'script select style svg template textarea title video',
)
const PICTURE = /^(https?:|data:image\/(png|jpe?g|gif|webp);)/i
const EMPTY = names('hr img li td th')
/** No real text is nested this deep, and rendering one would crash the app. */
const DEEPEST = 40

/**
 * Parses an HTML text, and returns it as one `div` block. Leaves out what the app can't show or mustn't run, such as
 * scripts, frames, input fields and event handlers.
 */
export function parseHtml(html: string): Block {
  const root: Block = { tag: 'div', classes: [], style: {}, content: [] }
  const blocks = [root]
  const current = () => blocks.at(-1) ?? root
  let marks: readonly Mark[] = []
  let hidden = 0

  function append(text: string) {
    const { content } = current()
    const last = content.at(-1)
    if (!last || !('spans' in last)) return void content.push({ spans: [{ text, marks }] })
    const span = last.spans.at(-1)
    if (span?.marks === marks) span.text += text
    else last.spans.push({ text, marks })
  }

  const parser = new Parser({
    onopentag(tag, { class: classes = '', style, align, href, start, type, colspan, src = '', alt }) {
      if (HIDDEN.has(tag)) hidden++
      if (hidden) return
      const own = {
        tag,
        classes: classes.split(/\s+/),
        style: parseStyleAttribute(style, tag === 'center' ? tag : align),
      }
      const picture = { ...own, source: src, label: alt, content: [] }
      if (tag === 'br') append('\n')
      else if (tag === 'img' && PICTURE.test(src)) current().content.push(picture)
      else if (MARKS.has(tag)) marks = [...marks, { ...own, href: tag === 'a' ? href : undefined }]
      else if (BLOCKS.has(tag)) {
        const numbering = type ?? readListNumbering(style)
        const block = { ...own, start: Number(start) || 1, numbering, columns: Number(colspan) || 1, content: [] }
        if (blocks.length < DEEPEST) current().content.push(block)
        blocks.push(blocks.length < DEEPEST ? block : current())
      }
    },
    ontext(text) {
      if (!hidden) append(text.replace(/[ \t\r\n\f]+/g, ' '))
    },
    onclosetag(tag) {
      if (HIDDEN.has(tag)) hidden--
      else if (hidden) return
      else if (MARKS.has(tag)) marks = marks.slice(0, -1)
      else if (BLOCKS.has(tag)) blocks.pop()
    },
  })
  parser.end(html)
  return tidy(root)
}

/** Removes everything that shows nothing: extra spaces, a line break at the end, empty blocks. */
function tidy(block: Block): Block {
  const content = block.content
    .map(part => ('spans' in part ? { spans: tidySpans(part.spans) } : tidy(part)))
    .filter(part => ('spans' in part ? part.spans.length : part.content.length || EMPTY.has(part.tag)))
  return { ...block, content }
}

function tidySpans(spans: Span[]) {
  let isNewLine = true
  const tidied = spans.flatMap(({ text, marks }) => {
    const short = text.replace(/ +/g, ' ').replace(/ ?\n ?/g, '\n')
    const kept = isNewLine ? short.replace(/^ /, '') : short
    if (kept) isNewLine = /[ \n]$/.test(kept)
    return kept ? { text: kept, marks } : []
  })
  const last = tidied.pop()
  if (!last) return []
  const text = last.text.replace(/[ \n]$/, '')
  if (text) return [...tidied, { ...last, text }]
  // A line break with nothing before it is an empty line.
  return tidied.length || last.text !== '\n' ? tidied : [{ ...last, text: '\u00a0' }]
}
