import { Parser } from 'htmlparser2'
import type { TextStyle } from 'react-native'
import { numberingOf } from './listMarkers'
import { readStyle } from './readStyle'

type Tag = { tag: string; classes: string[]; style: TextStyle }
/** What lies around a stretch of text: emphasis, or a link. */
export type Mark = Tag & { href?: string }
export type Span = { text: string; marks: readonly Mark[] }
export type Paragraph = { spans: Span[] }
export type Block = Tag & {
  content: (Block | Paragraph)[]
  /** The number of a list's first item, and how the list counts: 1, a, A, i or I. */
  start?: number
  numbering?: string
  /** How many columns a cell takes. */
  columns?: number
  /** A picture's address, and what it shows. */
  source?: string
  label?: string
}

const names = (list: string) => new Set(list.split(' '))

const BLOCKS = names(
  'address article aside blockquote caption center dd div dl dt figcaption figure footer h1 h2 h3 h4 h5 h6 header hr ' +
    'li main ol p section table tbody td tfoot th thead tr ul',
)
const MARKS = names('a b big del em i ins s small span strike strong sub sup u')
/** These vanish with all that they hold. Of any other tag only the text stays. */
const HIDDEN = names(
  'applet audio button canvas embed frame frameset head iframe input math noembed noframes noscript object option ' +
    'script select style svg template textarea title video',
)
const PICTURE = /^(https?:|data:image\/(png|jpe?g|gif|webp);)/i
const EMPTY = names('hr img li td th')
/** Nobody writes texts so deep, and drawing one would end in a crash. */
const DEEPEST = 40

/** Reads of a text what the app draws. Scripts, frames, handlers and foreign styles have no place in the result. */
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
      const own = { tag, classes: classes.split(/\s+/), style: readStyle(style, tag === 'center' ? tag : align) }
      const picture = { ...own, source: src, label: alt, content: [] }
      if (tag === 'br') append('\n')
      else if (tag === 'img' && PICTURE.test(src)) current().content.push(picture)
      else if (MARKS.has(tag)) marks = [...marks, { ...own, href: tag === 'a' ? href : undefined }]
      else if (BLOCKS.has(tag)) {
        const numbering = type ?? numberingOf(style)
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

/** Leaves out what shows nothing: blanks around a line, a break at the end, blocks without content. */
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
  // A break with nothing before it is an empty line.
  return tidied.length || last.text !== '\n' ? tidied : [{ ...last, text: '\u00a0' }]
}
