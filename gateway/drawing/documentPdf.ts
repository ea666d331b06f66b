import { join } from 'node:path'
import { buffer } from 'node:stream/consumers'
import { newPdf } from './pdf'
import { SHAPES } from './shapes'

const font = (path: string) => join(__dirname, path)
const FONTS = {
  en: { regular: font('../../src/assets/fonts/Lato-Regular.ttf'), bold: font('../../src/assets/fonts/Lato-Bold.ttf') },
  tc: { regular: font('fonts/NotoSansHK-Regular.ttf'), bold: undefined },
}
const INK = '#3C3C3C'
const GREY = '#818181'
const LINE = '#DEDEDE'
const MARGINS = { top: 68, bottom: 72, left: 56, right: 56 }

const FOOTERS = {
  en: 'Orvane Finance  ·  Licence No. 0000/2024  ·  Warning: You have to repay your loans. Don’t pay any intermediaries.',
  tc: 'Orvane Finance  ·  放債人牌照號碼：0000/2024  ·  忠告：借錢梗要還，咪俾錢中介',
}

/** Matches the HTML of the lender's texts: headings, paragraphs, numbered lists and tables with two columns. */
const BLOCK =
  /<p><b>(?<heading>.*?)<\/b><\/p>|<p>(?<text>.*?)<\/p>|<ol>(?<list>.*?)<\/ol>|<table>(?<table>.*?)<\/table>/gs
const SIGNS: Record<string, string> = { '&amp;': '&', '&lt;': '<', '&gt;': '>', '&quot;': '"' }
/** Removes tags and decodes entities. */
const toPlainText = (html: string) =>
  html.replace(/<[^>]+>/g, '').replace(/&(amp|lt|gt|quot);/g, sign => SIGNS[sign] ?? sign)
/** Returns the content of all elements with this tag. They have no attributes. */
const listElements = (html: string, tag: string) =>
  [...html.matchAll(new RegExp(`<${tag}>(.*?)</${tag}>`, 'gs'))].map(([, part = '']) => part)

/**
 * Creates a PDF document with the lender's logo and footer. `html` may contain headings, paragraphs, numbered lists and
 * tables with two columns, as `section`, `numberedList` and `figuresTable` return them. Anything else is left out.
 */
export function createDocumentPdf(language: 'en' | 'tc', title: string, html: string): Promise<Buffer> {
  const { regular, bold } = FONTS[language]
  const pdf = newPdf({
    size: 'A4',
    margins: MARGINS,
    bufferPages: true,
    font: regular,
    info: { Title: title },
  })
  const file = buffer(pdf)

  /** The Chinese font has no bold version. An outline makes its characters bold. */
  const writeBold = (text: string, size: number) =>
    pdf
      .font(bold ?? regular, size)
      .lineWidth(size * 0.03)
      .text(text, { stroke: !bold, fill: true })
      .font(regular, 10)

  // PDFKit starts each page in black.
  const resetColor = () => pdf.fillColor(INK).strokeColor(INK)
  pdf.on('pageAdded', resetColor)
  resetColor()
  writeBold(title, 20)
  pdf.y += 8
  for (const { groups = {} } of html.matchAll(BLOCK)) {
    if (groups.heading) {
      pdf.y += 12
      if (pdf.y > pdf.page.maxY() - 60) pdf.addPage()
      writeBold(toPlainText(groups.heading), 12)
    }
    pdf.y += 6
    if (groups.text) pdf.text(toPlainText(groups.text), { lineGap: 3 })
    if (groups.list) pdf.list(listElements(groups.list, 'li').map(toPlainText), { listType: 'numbered', lineGap: 3 })
    if (groups.table) {
      pdf.table({
        data: listElements(groups.table, 'tr').map(row => listElements(row, 'td').map(toPlainText)),
        columnStyles: [190, '*'],
        defaultStyle: { border: [0, 0, 0.5, 0], borderColor: LINE, padding: [6, 0], textColor: INK },
      })
    }
  }

  const { count } = pdf.bufferedPageRange()
  for (let page = 0; page < count; page++) {
    pdf.switchToPage(page)
    drawFrame(pdf, FOOTERS[language], `${page + 1} / ${count}`)
  }
  pdf.end()
  return file
}

/** Draws the lender's logo above the text, and the licence and the page number below it. */
function drawFrame(pdf: ReturnType<typeof newPdf>, footer: string, number: string) {
  const { page } = pdf
  pdf
    .save()
    .translate(page.width - MARGINS.right - 38, 26)
    .scale(0.32)
  for (const [, path = '', colour = ''] of SHAPES.plane.drawing.matchAll(/d="(.*?)" fill="(.*?)"/g)) {
    pdf.path(path).fill(colour)
  }
  pdf.restore()
  // PDFKit starts a new page for text below the margin.
  page.margins.bottom = 0
  const y = page.height - 44
  pdf.fontSize(8).fillColor(GREY).text(footer, MARGINS.left, y).text(number, MARGINS.left, y, { align: 'right' })
}
