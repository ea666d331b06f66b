/*
 * Checks how the card's and the gift's terms become one sorted list with a name and file for the
 * current language.
 */
import type { CrossSellTerm } from './crossSellSlice'
import { listCardTerms } from './termsList'

const term = (id: string, displayOrder?: number, mimeType = 'application/pdf'): CrossSellTerm => ({
  ...{ id, displayOrder, tncNameEn: `${id} en`, tncNameTc: `${id} tc` },
  translations: [
    { locale: 'EN', mimeType, filePath: `/en/${id}` },
    { locale: 'ZH-HK', mimeType, filePath: `/tc/${id}` },
  ],
})

test('sorts terms by the lender’s order, the card’s before the gift’s, and those without an order last', () => {
  // `second` and `gift` both have order 2, so they keep their input order, the card's first. The
  // two loose terms both count as Infinity. Infinity minus Infinity is NaN, so the sort compares
  // them as equal instead of subtracting.
  const generic = [term('loose'), term('second', 2), term('first', 1)]
  const gift = [term('gift', 2), term('loose gift')]
  expect(listCardTerms(generic, gift, 'en').map(({ id }) => id)).toEqual([
    'first',
    'second',
    'gift',
    'loose',
    'loose gift',
  ])
})

test('uses the other language’s name for a term without one in the current language', () => {
  const nameOf = (language: 'en' | 'tc') =>
    listCardTerms([{ tncNameEn: 'Fees' }, { tncNameTc: '合約' }], [], language).map(({ tncName }) => tncName)
  // Each term has a name in just one language, so both languages must give the same two names.
  expect([nameOf('en'), nameOf('tc')]).toEqual(Array(2).fill(['Fees', '合約']))
})

test('returns the file in the current language, with its type', () => {
  // The orders 1 to 4 match the input order, so each result can be picked by its position.
  const [picture, pdf, unknown, missing] = listCardTerms(
    [term('a', 1, 'image/png'), term('b', 2), term('c', 3, 'text/plain'), { ...term('d', 4), translations: undefined }],
    [],
    'tc',
  )
  expect(picture).toMatchObject({ tncName: 'a tc', fileType: 'image', filePath: '/tc/a' })
  expect(pdf).toMatchObject({ fileType: 'pdf', filePath: '/tc/b' })
  expect(unknown).toMatchObject({ fileType: undefined })
  expect(missing).toMatchObject({ tncName: 'd tc', fileType: undefined, filePath: undefined })
})
