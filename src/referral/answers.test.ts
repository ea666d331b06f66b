import type { Answer } from '@/core/gateway/answers'
import { whenAnswered } from '@/core/gateway/testing/lender'
import { CrossSellService } from './crossSell/crossSellService'

const good = (data: unknown) => ({ outcome: 'good', data })
const refused = (failure: object) => expect.objectContaining({ outcome: 'refused', ...failure })

const { getCrossSellInfo, getTerms, submitApplication } = CrossSellService()
const products = () => getCrossSellInfo('SW1', 'A123456-3')
const choose = () => submitApplication({ primaryReferenceNo: 'SW1', crossSellProduct: ['08'] })
const terms = () => getTerms('A123456-3', 'token')

const offer = { eligibleProducts: ['08', '88'] }
const fees = { id: '1', tncNameEn: 'Fees', translations: [{ locale: 'EN' }] }

test.each<[string, () => Promise<Answer<unknown>>, unknown, unknown]>([
  [
    'products are on offer, whatever stands beside them',
    products,
    { status: { status: 500 }, data: { resultStatus: '1', ...offer } },
    good(expect.objectContaining(offer)),
  ],
  ['a lender who names no products offers none', products, { status: { status: 200 } }, good(undefined)],
  [
    'the status takes a choice, and the code says nothing',
    choose,
    { status: { status: 200 }, data: { resultStatus: '1' } },
    good({ resultStatus: '1' }),
  ],
  [
    'the status refuses a choice, and the code says nothing',
    choose,
    { status: { status: 400 }, data: { resultStatus: '0' } },
    refused({ status: 400 }),
  ],
  [
    'terms are those that can be read',
    terms,
    [null, { id: 2 }, { ...fees, tncNameTc: null, translations: [null, ...fees.translations] }],
    good([expect.objectContaining(fees)]),
  ],
  ['a gift may have no terms', terms, [], good([])],
  ['terms of which none can be read are missing', terms, [null], expect.objectContaining({ outcome: 'lost' })],
])('%s', async (_name, ask, body, answer) => {
  expect(await whenAnswered(ask, body)).toEqual(answer)
})
