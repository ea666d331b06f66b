/*
 * Runs short sequences of welcome-gift actions through the reducer and checks the gift list
 * together with the verdict on the promo code. No saga runs, so the success and failure payloads
 * are written by hand. The list starts with the mug, so a case that still expects it shows that
 * the actions left the list alone.
 */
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
    name: 'shows the gifts of a valid promo code',
    actions: [ask('GIFT'), getWelcomeGiftsSuccess({ isGiftItem: true, gifts: [voucher] })],
    expected: { welcomeGifts: [voucher], promotionCodeValid: true, promotionCodeMessage: '' },
  },
  {
    name: 'keeps the list after a valid promo code without gifts',
    actions: [ask('PLAIN'), getWelcomeGiftsSuccess({ isGiftItem: true, gifts: [] })],
    expected: { welcomeGifts: [mug], promotionCodeValid: true, promotionCodeMessage: '' },
  },
  {
    name: 'keeps the list after an invalid promo code, and stores the reason',
    actions: [ask('BAD'), refuse('Expired')],
    expected: { welcomeGifts: [mug], promotionCodeValid: false, promotionCodeMessage: 'Expired' },
  },
  {
    name: 'clears the verdict on the last promo code when none is sent',
    actions: [ask('BAD'), refuse('Expired'), ask(), getWelcomeGiftsSuccess({ isGiftItem: false })],
    expected: { welcomeGifts: [mug], promotionCodeValid: null, promotionCodeMessage: '' },
  },
])('$name', ({ actions, expected }) => {
  // `reduce` also passes an index and the array, which the reducer ignores. Spreading into a new
  // object leaves the shared initial state unchanged for the next case.
  const state = actions.reduce(crossSellSlice.reducer, { ...crossSellState, welcomeGifts: [mug] })
  expect(state).toMatchObject(expected)
})
