import { type Block, makePdf } from './pdf'

/** Reads the HTML of the lender's texts: headings, paragraphs, numbered items and tables of two columns. */
const PIECE =
  /<p><b>(?<heading>.*?)<\/b><\/p>|<p>(?<text>.*?)<\/p>|(?<list><ol>)|<li>(?<item>.*?)<\/li>|<tr><td>(?<name>.*?)<\/td><td>(?<value>.*?)<\/td><\/tr>/gs

const plain = (html = '') => html.replace(/<[^>]+>/g, '')

function toBlocks(html: string): Block[] {
  let item = 0
  return [...html.matchAll(PIECE)].flatMap(({ groups = {} }): Block[] => {
    if (groups.heading) return [{ heading: plain(groups.heading) }]
    if (groups.text) return [{ text: plain(groups.text) }]
    if (groups.item) return [{ text: `${++item}.  ${plain(groups.item)}` }]
    if (groups.name) return [{ rows: [[plain(groups.name), plain(groups.value)]] }]
    item = 0
    return []
  })
}

const FOOTERS = {
  en: "Orvane Finance  ·  Licence No. 0000/2024  ·  Warning: You have to repay your loans. Don't pay any intermediaries.",
  tc: 'Orvane Finance  ·  放債人牌照號碼：0000/2024  ·  忠告：借錢梗要還，咪俾錢中介',
}

/** A document of the lender's: a title over a text like those that the app shows. */
export const makePaper = (language: 'en' | 'tc', title: string, html: string, subtitle?: string) =>
  makePdf({
    title,
    subtitle,
    // The font's curved marks are as wide as a Chinese character.
    blocks: toBlocks(language === 'en' ? html.replace(/[“”]/g, '"').replaceAll('’', "'") : html),
    footer: FOOTERS[language],
  })
