import { filterText, normalizeCharacters } from './filters'
import { ID_NUM_MASK, parseCheckCharacter } from './hkidMask'
import {
  plainAmountMask,
  getCaretPosition,
  alphanumericMask,
  DATE_MASK,
  digitsMask,
  groupedAmountMask,
  MOBILE_MASK,
  phoneMask,
  applyEdit,
  type Mask,
  type TextWithCaret,
} from './mask'

/** Returns a text and its caret: in '51|23' the caret is after the second digit. */
const typed = (text: string): TextWithCaret => ({ text: text.replace('|', ''), caret: text.indexOf('|') })

function edit(mask: Mask, before: string, after: string) {
  const { plain, overflow, afterCaret } = applyEdit(mask, typed(before), typed(after))
  const shown = mask.format(plain)
  const caret = getCaretPosition(afterCaret, shown)
  return `${shown.slice(0, caret)}|${shown.slice(caret)}${overflow && ` + ${overflow}`}`
}

test.each<[name: string, mask: Mask, before: string, after: string, result: string]>([
  ['a first digit is shown as typed', MOBILE_MASK, '|', '5|', '5|'],
  ['a new group begins after a blank', MOBILE_MASK, '5123|', '51234|', '5123 4|'],
  ['a letter among digits is dropped', MOBILE_MASK, '5123|', '5123x|', '5123|'],
  ['a digit too many in the middle is dropped', MOBILE_MASK, '51|23 4567', '519|23 4567', '51|23 4567'],
  ['the country code is dropped', MOBILE_MASK, '|', '+852 5123 4567|', '5123 4567|'],
  ['deleting the blank backwards deletes the digit before it', MOBILE_MASK, '5123 |4567', '5123|4567', '512|4 567'],
  ['deleting the blank forwards deletes the digit after it', MOBILE_MASK, '5123| 4567', '5123|4567', '5123| 567'],
  ['pasting the same number without its blank deletes nothing', MOBILE_MASK, '5123 4567|', '51234567|', '5123 4567|'],
  ['a phone number loses its blanks', phoneMask(8), '|', '2123 4567|', '21234567|'],
  ['a phone number loses a country code in brackets', phoneMask(12), '|', '(852) 2123-4567|', '21234567|'],
  ['a phone number loses a country code after a plus', phoneMask(8), '|', '+852 2123 4567|', '21234567|'],
  [
    'a phone number loses a country code from a Chinese keyboard',
    phoneMask(12),
    '|',
    '（＋852）2123 4567|',
    '21234567|',
  ],
  [
    'an account number keeps digits like the country code',
    digitsMask(),
    '008521234567|',
    '0085212345678|',
    '0085212345678|',
  ],
  ['a code loses hyphens and blanks', alphanumericMask(6), '|', 'AB-12 34|', 'AB1234|'],
  ['a date gets its slashes', DATE_MASK, '1990/05|', '1990/050|', '1990/05/0|'],
  ['a pasted date with hyphens gets slashes', DATE_MASK, '|', '1990-05-03|', '1990/05/03|'],
  ['thousands get a comma', groupedAmountMask(), '123|', '1234|', '1,234|'],
  ['deleting a digit in the middle removes the comma', groupedAmountMask(), '1,23|4', '1,2|4', '12|4'],
  ['six digits and a comma fit into seven places', groupedAmountMask(7), '123,456|', '123,4567|', '123,456| + 7'],
  ['a pasted amount keeps its cents', groupedAmountMask(7), '|', 'HK$ 50,000.00|', '50,000.00|'],
  ['an amount without commas keeps its cents', plainAmountMask(7), '|', 'HK$ 50,000.00|', '50000.00|'],
  ['an amount keeps its cents after an Arabic decimal point', plainAmountMask(7), '|', '500٫50|', '500.50|'],
  ['a digit after a full amount is left over', plainAmountMask(7), '1234567|', '12345678|', '1234567| + 8'],
  ['a check character after a card number is left over', ID_NUM_MASK, 'A123456|', 'A1234563|', 'A123456| + 3'],
  ['a card number may have two letters', ID_NUM_MASK, '|', 'ab987654(3)|', 'AB987654| + 3'],
])('an edit in a field with a mask: %s', (_name, mask, before, after, result) => {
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
])('%j, filtered by %j, becomes %j', (text, filters, result) => {
  expect(filterText(text, filters)).toBe(result)
})

test('full-width characters and digits of other scripts become the usual ones, and all others stay', () => {
  expect(normalizeCharacters('Ａ１２３ｚ９室，ー')).toBe('A123z9室，ー')
  expect(normalizeCharacters('Mei－Ling　ｃｈａｎ＠ｘ．ｈｋ')).toBe('Mei-Ling chan@x.hk')
  expect(normalizeCharacters('٠٩ ۰۹ ०९ ০৯ ੦੯ ௦௯ ๐๙ ၀၉ ០៩')).toBe('09 '.repeat(9).trim())
  expect(parseCheckCharacter('ａ')).toBe('A')
})
