/*
 * Combines the state of the app's features into one Redux store and connects redux-saga to it. An
 * action first goes through the combined slice reducers; a `resetStoreExcept` action then has its
 * result rebuilt from the initial state and the parts to keep. The saga middleware is the only
 * one, so thunks can't be dispatched. The store must exist before a saga is run, because
 * redux-saga refuses to run one on an unmounted middleware.
 */
import { combineReducers, configureStore, Tuple, type UnknownAction } from '@reduxjs/toolkit'
import { useSelector } from 'react-redux'
import createSagaMiddleware from 'redux-saga'
import { deviceBindingSlice } from '@/account/deviceBinding/deviceBindingSlice'
import { repaymentSlice } from '@/account/repayment/repaymentSlice'
import { otpSlice } from './otpSlice'
import { passkeySlice } from '@/account/passkey/passkeySlice'
import { promptSlice } from '@/account/prompt/promptSlice'
import { zolvaSlice } from '@/account/zolvaSlice'
import { appSlice } from './appSlice'
import { customerSlice } from '@/application/customer/customerSlice'
import { iAMSmartSlice } from '@/application/iamSmart/iAMSmartSlice'
import { idvSlice } from '@/application/idvSlice'
import { resumeApplicationSlice } from '@/application/resume/resumeApplicationSlice'
import { pick } from '@/core/pick'
import { cmsSlice } from '@/core/content/cmsSlice'
import { resetStoreExcept, type KeptState } from '@/core/storeReset'
import { languageSlice } from '@/core/language/languageSlice'
import { districtSlice } from '@/core/reference/districtSlice'
import { optionSlice } from '@/core/reference/optionSlice'
import { documentSlice } from '@/documents/link/documentSlice'
import { palSlice } from '@/offer/approval/palSlice'
import { loanConfirmationSlice } from '@/offer/branch/loanConfirmationSlice'
import { stlSlice } from '@/offer/online/stlSlice'
import { crossSellSlice } from '@/referral/crossSell/crossSellSlice'
import { mgmSlice } from './mgmSlice'

/**
 * These keys are also the names that a `resetStoreExcept` payload uses. `KeptState` accepts any
 * string, so after renaming a key here, an outdated payload still compiles, but the slice is
 * reset.
 */
const reduce = combineReducers({
  app: appSlice.reducer,
  language: languageSlice.reducer,
  mgm: mgmSlice.reducer,
  district: districtSlice.reducer,
  cms: cmsSlice.reducer,
  option: optionSlice.reducer,
  otp: otpSlice.reducer,
  idv: idvSlice.reducer,
  customer: customerSlice.reducer,
  zolva: zolvaSlice.reducer,
  stl: stlSlice.reducer,
  pal: palSlice.reducer,
  loanConfirmation: loanConfirmationSlice.reducer,
  document: documentSlice.reducer,
  crossSell: crossSellSlice.reducer,
  repayment: repaymentSlice.reducer,
  iAMSmart: iAMSmartSlice.reducer,
  deviceBinding: deviceBindingSlice.reducer,
  passkey: passkeySlice.reducer,
  prompt: promptSlice.reducer,
  resumeApplication: resumeApplicationSlice.reducer,
})

/**
 * Derived from `reduce`, not from the store, whose own type depends on `reducer` and would make
 * this circular.
 */
type State = ReturnType<typeof reduce>
/**
 * Passing undefined makes each slice return its initial state. This is computed once, when the
 * module loads, and reused by later resets.
 */
const initialState = reduce(undefined, { type: 'start' })

/** Adds `resetStoreExcept` to all slices. So a logout also resets slices and fields that are added later. */
function reducer(state: State | undefined, action: UnknownAction): State {
  const next = reduce(state, action)
  if (!resetStoreExcept.match(action)) return next
  const slices = Object.keys(initialState) as (keyof State)[]
  // With `{ language: true, option: ['industryList'] }`, `language` stays the same object,
  // `option` keeps only `industryList`, and the other slices become new copies of their initial
  // state.
  return Object.fromEntries(
    slices.map(name => [name, resetSlice(initialState[name], next[name], action.payload[name])]),
  ) as State
}

/** Returns the slice's initial state with the current values of the fields that `kept` lists. */
const resetSlice = <Slice extends object>(initial: Slice, current: Slice, kept: KeptState[string] = []) =>
  kept === true ? current : { ...initial, ...pick(current, kept as readonly (keyof Slice)[]) }

const sagaMiddleware = createSagaMiddleware()

/**
 * The app's Redux store. It has no serializability check: actions contain callbacks, and the state contains a timer and
 * dates.
 */
export const store = configureStore({ reducer, middleware: () => new Tuple(sagaMiddleware), devTools: false })

/** Starts a root saga. The entry file calls this before the first render. */
export const runRootSaga = sagaMiddleware.run

export type RootState = ReturnType<typeof store.getState>
export const useAppSelector = useSelector.withTypes<RootState>()
