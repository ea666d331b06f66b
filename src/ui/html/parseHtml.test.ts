import { parseHtml, type Block, type Paragraph } from './parseHtml'

/** Writes a parsed text in short: blocks in brackets, and the tags of words before them. */
const outline = (part: Block | Paragraph): string =>
  'spans' in part
    ? part.spans.map(({ text, marks }) => marks.map(({ tag }) => `${tag}:`).join('') + text).join('|')
    : `${part.tag}[${part.content.map(outline).join(' ')}]`

test.each([
  [
    'spaces as a browser shows them',
    '<p>\n  One\n two </p>  <p> <b>three</b> four</p>\n',
    'div[p[One two] p[b:three| four]]',
  ],
  ['a line break inside a block, but not at its end', '<p>one<br>two<br></p><p><br></p>', 'div[p[one\ntwo] p[\u00a0]]'],
  ['formatting around blocks', '<b>one<p>two</p></b>three', 'div[b:one p[b:two] three]'],
  ['tags that were never closed', '<ul><li>one<li>two <i>three</ul>four', 'div[ul[li[one] li[two |i:three]] four]'],
  ['the text in unknown tags', '<font size="7">one</font><o:p></o:p><x-y>two</x-y>', 'div[onetwo]'],
  ['HTML entities, decoding them once', '&lt;b&gt;&amp;amp; &copy;', 'div[<b>&amp; ©]'],
  [
    'nothing in scripts, frames and forms',
    'one<script>two</script><style>three</style><iframe srcdoc="four">five</iframe><svg><a href="x">six</a></svg>' +
      '<select><option>seven</select>',
    'div[one]',
  ],
  [
    'images from the web only',
    '<img src="file:///a.png"><img src="javascript:a"><img src="https://a.example/b.png">',
    'div[img[]]',
  ],
])('reads %s', (_name, html, text) => {
  expect(outline(parseHtml(html))).toBe(text)
})

test('a `style` attribute sets colours and limited margins, but no font, size or position', () => {
  const [paragraph] = parseHtml(
    `<p onclick="run()" align="CENTER" style="COLOR: #F00 !important; font-size:90px; font-family:x; line-height:9;
      position:fixed; top:0; z-index:9; width:9999px; transform:scale(9); margin:-99px 1em; padding-top:9999px;
      background-color:url(x); background:url(y); font-weight:bold; constructor:x">one</p>`,
  ).content
  expect((paragraph as Block).style).toEqual({
    textAlign: 'center',
    color: '#f00',
    fontFamily: 'Lato-Bold',
    marginRight: 12,
    marginLeft: 12,
    paddingTop: 60,
  })
})

test.each([
  ['#4472C4', '#4472c4'],
  ['blue none repeat', 'blue'],
  ['url(https://a.example/red.png) no-repeat center, RGB(0, 0, 255)', 'rgb(0, 0, 255)'],
  ['none', undefined],
])('reads the background "%s" as the colour %s', (background, colour) => {
  const [heading] = parseHtml(`<th style="color:white; background:${background}">one</th>`).content
  expect((heading as Block).style).toEqual({ color: 'white', backgroundColor: colour })
})

test('reads a text that is nested thousands of levels deep', () => {
  const depth = (block: Block): number =>
    1 + Math.max(0, ...block.content.map(part => ('spans' in part ? 0 : depth(part))))
  const text = parseHtml('<div>'.repeat(5_000) + 'deep')
  expect(depth(text)).toBeLessThan(100)
  expect(outline(text)).toContain('[deep]')
})
