import {
  crossSellSlice,
  crossSellState,
  getWelcomeGifts,
  getWelcomeGiftsFailure,
  getWelcomeGiftsSuccess,
} from './crossSellSlice'

const mug = { id: '1', giftName: 'Mug' }
const voucher = { id: '2', giftName: 'Voucher' }
const refuse = (message: string) => getWelcomeGiftsFailure({ isCodeRefused: true, message })
const ask = (promotionCode?: string) => getWelcomeGifts({ customerId: 'A123456-3', promotionCode })

test.each([
  {
    name: 'a good code brings its gifts',
    actions: [ask('GIFT'), getWelcomeGiftsSuccess({ isGiftItem: true, gifts: [voucher] })],
    expected: { welcomeGifts: [voucher], promotionCodeValid: true, promotionCodeMessage: '' },
  },
  {
    name: 'a good code without gifts leaves the list',
    actions: [ask('PLAIN'), getWelcomeGiftsSuccess({ isGiftItem: true, gifts: [] })],
    expected: { welcomeGifts: [mug], promotionCodeValid: true, promotionCodeMessage: '' },
  },
  {
    name: 'a bad code leaves the list and says why',
    actions: [ask('BAD'), refuse('Expired')],
    expected: { welcomeGifts: [mug], promotionCodeValid: false, promotionCodeMessage: 'Expired' },
  },
  {
    name: 'no code has no verdict, whatever the last one had',
    actions: [ask('BAD'), refuse('Expired'), ask(), getWelcomeGiftsSuccess({ isGiftItem: false })],
    expected: { welcomeGifts: [mug], promotionCodeValid: null, promotionCodeMessage: '' },
  },
])('$name', ({ actions, expected }) => {
  const state = actions.reduce(crossSellSlice.reducer, { ...crossSellState, welcomeGifts: [mug] })
  expect(state).toMatchObject(expected)
})
