/*
 * Hands made-up response bodies to three calls of `CrossSellService` and compares the answers.
 * Each row of the table holds a name, the call, the body and the expected answer.
 */
import type { Answer } from '@/core/gateway/answers'
import { callWithResponse } from '@/core/gateway/testing/localGateway'
import { CrossSellService } from './crossSell/crossSellService'

/**
 * `toEqual` ignores undefined properties, so `good(undefined)` also matches an answer without
 * `data`.
 */
const good = (data: unknown) => ({ outcome: 'good', data })
const refused = (failure: object) => expect.objectContaining({ outcome: 'refused', ...failure })

/**
 * The methods are called without their object, so they can't rely on `this`.
 */
const { getCrossSellInfo, getTerms, submitApplication } = CrossSellService()
/**
 * Wrapped in functions, so that building the table calls nothing yet.
 */
const products = () => getCrossSellInfo('SW1', 'A123456-3')
const choose = () => submitApplication({ primaryReferenceNo: 'SW1', crossSellProduct: ['08'] })
const terms = () => getTerms('A123456-3', 'token')

const offer = { eligibleProducts: ['08', '88'] }
/**
 * The only valid entry. Its row adds a null name and a null translation, and `translations` must
 * come back as just `[{ locale: 'EN' }]`.
 */
const fees = { id: '1', tncNameEn: 'Fees', translations: [{ locale: 'EN' }] }

test.each<[string, () => Promise<Answer<unknown>>, unknown, unknown]>([
  [
    'accepts the offered products whatever the status is',
    products,
    { status: { status: 500 }, data: { resultStatus: '1', ...offer } },
    good(expect.objectContaining(offer)),
  ],
  ['accepts a response without products', products, { status: { status: 200 } }, good(undefined)],
  [
    'accepts a choice by its status, whatever the result code is',
    choose,
    { status: { status: 200 }, data: { resultStatus: '1' } },
    good({ resultStatus: '1' }),
  ],
  [
    'refuses a choice by its status, whatever the result code is',
    choose,
    { status: { status: 400 }, data: { resultStatus: '0' } },
    refused({ status: 400 }),
  ],
  [
    'leaves out terms that are invalid',
    terms,
    [null, { id: 2 }, { ...fees, tncNameTc: null, translations: [null, ...fees.translations] }],
    good([expect.objectContaining(fees)]),
  ],
  ['accepts a gift without terms', terms, [], good([])],
  ['counts terms as lost if all of them are invalid', terms, [null], expect.objectContaining({ outcome: 'lost' })],
])('%s', async (_name, ask, body, answer) => {
  expect(await callWithResponse(ask, body)).toEqual(answer)
})
