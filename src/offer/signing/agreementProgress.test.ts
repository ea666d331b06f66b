import { configureStore } from '@reduxjs/toolkit'
import {
  agreementSelector as branchLoanAgreement,
  confirmLoanConfirmationSuccess,
  loanConfirmationSlice,
  resetLoanApplication,
  setupAudioInstance,
} from '@/offer/branch/loanConfirmationSlice'
import {
  agreementSelector as onlineLoanAgreement,
  confirmLoanOfferConfirmationSuccess,
  resetApplication,
  setupStlAudioInstance,
  stlSlice,
} from '@/offer/online/stlSlice'
import type { Sound } from '@/platform/sound'

const mockPlaying = new Set<string>()
/** Changes its own fields, so it fails if the store freezes it. */
jest.mock('@/platform/sound', () => ({
  createSound: (address: string) => ({
    hasPlayed: false,
    play() {
      this.hasPlayed = true
      mockPlaying.add(address)
    },
    isPlaying() {
      return this.hasPlayed && mockPlaying.has(address)
    },
    release: () => void mockPlaying.delete(address),
  }),
}))

const newStore = () =>
  configureStore({
    reducer: { stl: stlSlice.reducer, loanConfirmation: loanConfirmationSlice.reducer },
    middleware: defaults => defaults({ serializableCheck: false, immutableCheck: false }),
  })

describe.each([
  {
    loan: 'an online loan',
    setup: setupStlAudioInstance,
    agreement: onlineLoanAgreement,
    reset: resetApplication(),
    confirm: confirmLoanOfferConfirmationSuccess({ acceptDate1: '2024-05-01' }),
  },
  {
    loan: 'a branch loan',
    setup: setupAudioInstance,
    agreement: branchLoanAgreement,
    reset: resetLoanApplication(),
    confirm: confirmLoanConfirmationSuccess({ referenceNumber: 'R1' }),
  },
])('the recordings of $loan', ({ setup, agreement, reset, confirm }) => {
  let store: ReturnType<typeof newStore>
  const recording = () => agreement(store.getState()).loanAgreementInstance as Sound

  beforeEach(() => {
    mockPlaying.clear()
    store = newStore()
    store.dispatch(setup({ instanceId: 'loanAgreementInstance', audioSrc: 'tc' }))
    store.dispatch(setup({ instanceId: 'declarationInstance', audioSrc: 'declaration' }))
    recording().play()
  })

  test('can be played from the store', () => {
    expect(recording().isPlaying()).toBe(true)
  })

  test('are replaced by those of another language', () => {
    store.dispatch(setup({ instanceId: 'loanAgreementInstance', audioSrc: 'en' }))
    recording().play()
    expect([...mockPlaying]).toEqual(['en'])
  })

  test('are kept if there is no URL for another one', () => {
    const before = recording()
    store.dispatch(setup({ instanceId: 'loanAgreementInstance', audioSrc: '' }))
    expect(recording()).toBe(before)
    expect(before.isPlaying()).toBe(true)
  })

  test.each([
    ['reset', reset],
    ['signature', confirm],
  ])('are stopped by the %s', (_name, end) => {
    store.dispatch(end)
    expect([...mockPlaying]).toEqual([])
    expect(recording()).toBeUndefined()
  })
})
