/*
 * Replays actions through the slice's reducer, without a store or sagas, and checks which
 * reference number and signature dates end up in the state.
 */
import {
  confirmLoanOfferConfirmationSuccess,
  getLoanOfferConfirmationSuccess,
  stlSlice,
  stlState,
  type StlState,
  updateConfirmationDetail,
  openStlApplication,
} from './stlSlice'

type Action = Parameters<typeof stlSlice.reducer>[1]
const after = (...actions: Action[]) => actions.reduce<StlState>(stlSlice.reducer, stlState)

/**
 * Has no `acceptDate1`, so the first test date below can come only from the signature, while 'old'
 * must survive as the fallback.
 */
const answer = getLoanOfferConfirmationSuccess({ applicationDetail: { referenceNumber: 'R2', acceptDate2: 'old' } })

test.each([
  ['fills in a missing', undefined, 'R2'],
  ['keeps a known', 'R1', 'R1'],
])('a loaded loan %s reference number', (_name, known, expected) => {
  const state = after(openStlApplication({ referenceNumber: known }), answer)
  expect(state.stlApplication.referenceNumber).toBe(expected)
})

test('uses the dates of the signature in the agreements', () => {
  // `updateConfirmationDetail` has to come last, because it merges the dates that the two actions
  // before it have stored.
  const state = after(
    answer,
    confirmLoanOfferConfirmationSuccess({ acceptDate1: '2024-05-01 10:00' }),
    updateConfirmationDetail(true),
  )
  expect(state.loanConfirmationDetail).toMatchObject({
    acceptDate1: '2024-05-01 10:00',
    ENacceptDate1: '2024-05-01 10:00',
    ZHacceptDate1: '2024-05-01 10:00',
    acceptDate2: 'old',
    ENacceptDate2: 'old',
  })
})
