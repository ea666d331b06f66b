import type { CrossSellTerm } from './crossSellSlice'
import { cardTerms } from './termsList'

const term = (id: string, displayOrder?: number, mimeType = 'application/pdf'): CrossSellTerm => ({
  ...{ id, displayOrder, tncNameEn: `${id} en`, tncNameTc: `${id} tc` },
  translations: [
    { locale: 'EN', mimeType, filePath: `/en/${id}` },
    { locale: 'ZH-HK', mimeType, filePath: `/tc/${id}` },
  ],
})

test('terms stand in the lender’s order, the card’s before those of the gift, and what has no place comes last', () => {
  const generic = [term('loose'), term('second', 2), term('first', 1)]
  const gift = [term('gift', 2), term('loose gift')]
  expect(cardTerms(generic, gift, 'en').map(({ id }) => id)).toEqual(['first', 'second', 'gift', 'loose', 'loose gift'])
})

test('a term without a name in the reader’s language has the other one', () => {
  const nameOf = (language: 'en' | 'tc') =>
    cardTerms([{ tncNameEn: 'Fees' }, { tncNameTc: '合約' }], [], language).map(({ tncName }) => tncName)
  expect([nameOf('en'), nameOf('tc')]).toEqual(Array(2).fill(['Fees', '合約']))
})

test('a term is read in the reader’s language, in the way its file needs', () => {
  const [picture, paper, unknown, missing] = cardTerms(
    [term('a', 1, 'image/png'), term('b', 2), term('c', 3, 'text/plain'), { ...term('d', 4), translations: undefined }],
    [],
    'tc',
  )
  expect(picture).toMatchObject({ tncName: 'a tc', fileType: 'image', filePath: '/tc/a' })
  expect(paper).toMatchObject({ fileType: 'pdf', filePath: '/tc/b' })
  expect(unknown).toMatchObject({ fileType: undefined })
  expect(missing).toMatchObject({ tncName: 'd tc', fileType: undefined, filePath: undefined })
})
