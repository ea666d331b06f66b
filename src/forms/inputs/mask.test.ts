import { filterText, toPlain } from './filters'
import { ID_NUM_MASK, readChecksum } from './hkid'
import {
  amountMask,
  caretBefore,
  codeMask,
  DATE_MASK,
  digitsMask,
  dollarMask,
  MOBILE_MASK,
  phoneMask,
  retype,
  type Mask,
  type Typed,
} from './mask'

/** '51|23' is a text with the caret in it. */
const typed = (text: string): Typed => ({ text: text.replace('|', ''), caret: text.indexOf('|') })

function edit(mask: Mask, before: string, after: string) {
  const { kept, over, following } = retype(mask, typed(before), typed(after))
  const shown = mask.show(kept)
  const caret = caretBefore(following, shown)
  return `${shown.slice(0, caret)}|${shown.slice(caret)}${over && ` + ${over}`}`
}

test.each<[name: string, mask: Mask, before: string, after: string, result: string]>([
  ['the first digits', MOBILE_MASK, '|', '5|', '5|'],
  ['a new group', MOBILE_MASK, '5123|', '51234|', '5123 4|'],
  ['something else', MOBILE_MASK, '5123|', '5123x|', '5123|'],
  ['too much in the middle', MOBILE_MASK, '51|23 4567', '519|23 4567', '51|23 4567'],
  ['the country code', MOBILE_MASK, '|', '+852 5123 4567|', '5123 4567|'],
  ['the blank deleted backwards', MOBILE_MASK, '5123 |4567', '5123|4567', '512|4 567'],
  ['the blank deleted forwards', MOBILE_MASK, '5123| 4567', '5123|4567', '5123| 567'],
  ['the same number without its blank', MOBILE_MASK, '5123 4567|', '51234567|', '5123 4567|'],
  ['a telephone number with blanks', phoneMask(8), '|', '2123 4567|', '21234567|'],
  ['the country code in brackets', phoneMask(12), '|', '(852) 2123-4567|', '21234567|'],
  ['the country code after a plus', phoneMask(8), '|', '+852 2123 4567|', '21234567|'],
  ['the same from a Chinese keyboard', phoneMask(12), '|', '（＋852）2123 4567|', '21234567|'],
  ['an account number that begins like it', digitsMask(), '008521234567|', '0085212345678|', '0085212345678|'],
  ['a code with a hyphen', codeMask(6), '|', 'AB-12 34|', 'AB1234|'],
  ['a date', DATE_MASK, '1990/05|', '1990/050|', '1990/05/0|'],
  ['a date from a browser', DATE_MASK, '|', '1990-05-03|', '1990/05/03|'],
  ['thousands', dollarMask(), '123|', '1234|', '1,234|'],
  ['thousands, deleted in the middle', dollarMask(), '1,23|4', '1,2|4', '12|4'],
  ['six digits fit into seven places', dollarMask(7), '123,456|', '123,4567|', '123,456| + 7'],
  ['an amount with all its marks', dollarMask(7), '|', 'HK$ 50,000.00|', '50,000.00|'],
  ['an amount while it is typed', amountMask(7), '|', 'HK$ 50,000.00|', '50000.00|'],
  ['an amount in Arabic, once its digits are plain', amountMask(7), '|', '500٫50|', '500.50|'],
  ['a full amount', amountMask(7), '1234567|', '12345678|', '1234567| + 8'],
  ['a check character after a card number', ID_NUM_MASK, 'A123456|', 'A1234563|', 'A123456| + 3'],
  ['a card number with two letters', ID_NUM_MASK, '|', 'ab987654(3)|', 'AB987654| + 3'],
])('an edit: %s', (_name, mask, before, after, result) => {
  expect(edit(mask, before, after)).toBe(result)
})

test.each([
  ['D’ARCY陳', { noChinese: true }, "D'ARCY"],
  ['A陳B', { noChinese: true }, 'A陳B'],
  ['12/F-', { engNumber: true }, '12/F'],
  ['12-', { engNumber: true, hyphens: true }, '12-'],
  ['2345a', { noChinese: true, digitsOnly: true }, '2345'],
  ['(852) 1234-5678', { digitsOnly: true }, '85212345678'],
  [' a b ', { allowWhiteSpace: false }, 'ab'],
  ['a-b c', { onlyEngAndDigits: true }, 'abc'],
  [' as it is 陳 ', {}, ' as it is 陳 '],
])('%j filtered by %j', (text, filters, result) => {
  expect(filterText(text, filters)).toBe(result)
})

test('letters, digits and some marks of a Chinese keyboard are the plain ones, and everything else stays', () => {
  expect(toPlain('Ａ１２３ｚ９室，ー')).toBe('A123z9室，ー')
  expect(toPlain('Mei－Ling　ｃｈａｎ＠ｘ．ｈｋ')).toBe('Mei-Ling chan@x.hk')
  expect(toPlain('٠٩ ۰۹ ०९ ০৯ ੦੯ ௦௯ ๐๙ ၀၉ ០៩')).toBe('09 '.repeat(9).trim())
  expect(readChecksum('ａ')).toBe('A')
})
