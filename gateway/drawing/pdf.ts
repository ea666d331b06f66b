import { deflateSync } from 'node:zlib'
import { getFont } from './font'

export type Block =
  | { heading: string }
  | { text: string }
  /** Names on the left, what they stand for on the right. */
  | { rows: [name: string, value: string][] }

export type Document = { title: string; subtitle?: string; blocks: Block[]; footer: string }

const PAGE = { width: 595, height: 842, margin: 56, top: 752, bottom: 72 }
const WIDTH = PAGE.width - 2 * PAGE.margin
const NAME_WIDTH = 190

const COLOURS = { ink: '0.24 0.24 0.24', grey: '0.51 0.51 0.51', line: '0.87 0.87 0.87' }
type Style = { size: number; colour: keyof typeof COLOURS; isBold?: boolean }
const STYLES = {
  title: { size: 20, colour: 'ink', isBold: true },
  heading: { size: 12, colour: 'ink', isBold: true },
  text: { size: 10, colour: 'ink' },
  small: { size: 8, colour: 'grey' },
} satisfies Record<string, Style>

/** The lender's sign, the paper plane, facet by facet: colour and corners. */
const PLANE = [
  ['1 0 0', '4 34 116 4 60 56'],
  ['0.62 0 0', '116 4 60 56 58 80 74 62'],
  ['0.87 0 0', '60 56 74 62 96 74 116 4'],
  ['1 0.38 0.38', '4 34 116 4 46 46'],
] as const

const draw = (colour: string, corners: string) => {
  const numbers = corners.split(' ')
  const points = numbers.flatMap((x, i) => (i % 2 ? [] : [`${x} ${numbers[i + 1]}`]))
  return `${colour} rg ${points.map((point, i) => `${point} ${i ? 'l' : 'm'}`).join(' ')} f`
}
const SIGN = [
  `q 0.35 0 0 -0.35 ${PAGE.width - PAGE.margin - 42} 806 cm`,
  ...PLANE.map(([colour, corners]) => draw(colour, corners)),
  'Q',
].join(' ')

/** A letter-sized world of its own: text that flows over pages, in English and Chinese. */
export function makePdf({ title, subtitle, blocks, footer }: Document): Buffer {
  const font = getFont()
  const glyphs = [0]
  const characters = ['\0']
  const numbers = new Map<string, number>()
  const numberOf = (character: string) => {
    const known = numbers.get(character)
    if (known !== undefined) return known
    numbers.set(character, glyphs.length)
    characters.push(character)
    return glyphs.push(font.glyphOf(character)) - 1
  }
  const widthOf = (text: string, size: number) =>
    Array.from(text).reduce((width, character) => width + font.widthOf(font.glyphOf(character)), 0) *
    (size / font.unitsPerEm)

  const write = (text: string, x: number, y: number, { size, colour, isBold }: Style) => {
    const hex = Array.from(text, character => numberOf(character).toString(16).padStart(4, '0')).join('')
    // A line around the letters makes them bold.
    const weight = isBold ? `2 Tr ${size * 0.03} w ${COLOURS[colour]} RG` : '0 Tr'
    return `BT /F ${size} Tf ${COLOURS[colour]} rg ${weight} ${x} ${y} Td <${hex}> Tj ET`
  }

  const pages: string[][] = [[]]
  let y = PAGE.top
  /** Gives the height of a line, on a new page when this one has no room for it and for what belongs below it. */
  const nextLine = (height: number, below = 0) => {
    if (y - height - below < PAGE.bottom) {
      pages.push([])
      y = PAGE.top
    }
    y -= height
    return y
  }
  const put = (text: string, style: Style) => {
    for (const line of breakLines(text, WIDTH, part => widthOf(part, style.size))) {
      const at = nextLine(style.size * 1.6, style === STYLES.heading ? 40 : 0)
      pages.at(-1)?.push(write(line, PAGE.margin, at, style))
    }
  }

  put(title, STYLES.title)
  if (subtitle) put(subtitle, STYLES.small)
  for (const block of blocks) {
    y -= 8
    if ('heading' in block) put(block.heading, STYLES.heading)
    else if ('text' in block) put(block.text, STYLES.text)
    else {
      for (const [name, value] of block.rows) {
        const names = breakLines(name, NAME_WIDTH - 12, part => widthOf(part, STYLES.text.size))
        const values = breakLines(value, WIDTH - NAME_WIDTH, part => widthOf(part, STYLES.text.size))
        for (let i = 0; i < Math.max(names.length, values.length); i++) {
          const at = nextLine(16)
          pages
            .at(-1)
            ?.push(
              write(names[i] ?? '', PAGE.margin, at, { ...STYLES.text, colour: 'grey' }),
              write(values[i] ?? '', PAGE.margin + NAME_WIDTH, at, STYLES.text),
            )
        }
        pages
          .at(-1)
          ?.push(`${COLOURS.line} RG 0.5 w ${PAGE.margin} ${y - 5} m ${PAGE.width - PAGE.margin} ${y - 5} l S`)
        y -= 4
      }
    }
  }

  const contents = pages.map((page, i) =>
    [
      SIGN,
      ...page,
      write(footer, PAGE.margin, 40, STYLES.small),
      write(`${i + 1} / ${pages.length}`, PAGE.width - PAGE.margin - 20, 40, STYLES.small),
    ].join('\n'),
  )
  return writeFile(title, contents, {
    file: font.subset(glyphs),
    characters,
    widths: glyphs.map(glyph => Math.round((font.widthOf(glyph) * 1000) / font.unitsPerEm)),
    ascent: Math.round((font.ascent * 1000) / font.unitsPerEm),
    descent: Math.round((font.descent * 1000) / font.unitsPerEm),
  })
}

/** Chinese may break anywhere but before a closing mark, other words only between them. */
const PIECES = /[\u2e80-\uffef][，。、；：！？」』）》】％]*|[^\s\u2e80-\uffef]+\s*|\s+/gu

function breakLines(text: string, width: number, widthOf: (text: string) => number) {
  return text.split('\n').flatMap(paragraph => {
    const lines = ['']
    for (const piece of paragraph.match(PIECES) ?? []) {
      const line = lines.at(-1) ?? ''
      if (line && widthOf(line + piece.trimEnd()) > width) lines.push(piece)
      else lines[lines.length - 1] = line + piece
    }
    return lines
  })
}

type EmbeddedFont = { file: Buffer; characters: string[]; widths: number[]; ascent: number; descent: number }

function writeFile(title: string, contents: string[], font: EmbeddedFont) {
  const objects: (Uint8Array | string)[] = []
  const add = (object: Uint8Array | string) => `${objects.push(object)} 0 R`
  const stream = (data: Buffer | string, more = '') => {
    const packed = deflateSync(data)
    return Buffer.concat([
      Buffer.from(`<< /Length ${packed.length} /Filter /FlateDecode ${more}>>\nstream\n`),
      packed,
      Buffer.from('\nendstream'),
    ])
  }
  const utf16 = (text: string) => Buffer.from(text, 'utf16le').swap16().toString('hex')

  const catalog = add('')
  const tree = add('')
  const file = add(stream(font.file, `/Length1 ${font.file.length} `))
  const name = '/AAAAAA+NotoSansHK'
  const descriptor = add(
    `<< /Type /FontDescriptor /FontName ${name} /Flags 4 /FontBBox [-1000 ${font.descent} 3000 ${font.ascent}] ` +
      `/ItalicAngle 0 /Ascent ${font.ascent} /Descent ${font.descent} /CapHeight 733 /StemV 80 /FontFile2 ${file} >>`,
  )
  const descendant = add(
    `<< /Type /Font /Subtype /CIDFontType2 /BaseFont ${name} /CIDToGIDMap /Identity ` +
      `/FontDescriptor ${descriptor} /CIDSystemInfo << /Registry (Adobe) /Ordering (Identity) /Supplement 0 >> /W [0 [${font.widths.join(' ')}]] >>`,
  )
  const toUnicode = add(stream(unicodeMap(font.characters.map(utf16))))
  const face = add(
    `<< /Type /Font /Subtype /Type0 /BaseFont ${name} /Encoding /Identity-H ` +
      `/DescendantFonts [${descendant}] /ToUnicode ${toUnicode} >>`,
  )
  const pages = contents.map(content =>
    add(
      `<< /Type /Page /Parent ${tree} /MediaBox [0 0 ${PAGE.width} ${PAGE.height}] ` +
        `/Resources << /Font << /F ${face} >> >> /Contents ${add(stream(content))} >>`,
    ),
  )
  const info = add(`<< /Title <feff${utf16(title)}> >>`)
  objects[0] = `<< /Type /Catalog /Pages ${tree} >>`
  objects[1] = `<< /Type /Pages /Kids [${pages.join(' ')}] /Count ${pages.length} >>`

  const chunks: Uint8Array[] = []
  let size = 0
  const append = (chunk: Uint8Array) => {
    chunks.push(chunk)
    size += chunk.length
  }
  append(Buffer.from('%PDF-1.5\n%\xe2\xe3\xcf\xd3\n', 'latin1'))
  const places = objects.map((object, i) => {
    const place = size
    append(
      Buffer.concat([
        Buffer.from(`${i + 1} 0 obj\n`),
        typeof object === 'string' ? Buffer.from(object) : object,
        Buffer.from('\nendobj\n'),
      ]),
    )
    return place
  })
  const table = places.map(place => `${String(place).padStart(10, '0')} 00000 n \n`).join('')
  append(
    Buffer.from(
      `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${table}` +
        `trailer\n<< /Size ${objects.length + 1} /Root ${catalog} /Info ${info} >>\nstartxref\n${size}\n%%EOF\n`,
    ),
  )
  return Buffer.concat(chunks)
}

/** Lets people search and copy the text. A section holds 100 characters at most. */
function unicodeMap(characters: string[]) {
  const lines = characters.map((hex, i) => `<${i.toString(16).padStart(4, '0')}> <${hex}>`)
  const sections = Array.from({ length: Math.ceil(lines.length / 100) }, (_, i) => lines.slice(100 * i, 100 * (i + 1)))
  return [
    '/CIDInit /ProcSet findresource begin 12 dict begin begincmap /CMapName /Text def /CMapType 2 def',
    '1 begincodespacerange <0000> <ffff> endcodespacerange',
    ...sections.map(section => `${section.length} beginbfchar\n${section.join('\n')}\nendbfchar`),
    'endcmap CMapName currentdict /CMap defineresource pop end end',
  ].join('\n')
}
