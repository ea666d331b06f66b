import { createSelector, createSlice, type PayloadAction } from '@reduxjs/toolkit'

type Code = {
  referralCode: string
  /** It belongs to the customer of an online loan, who need not be logged in. */
  isSTL?: boolean
}
type CodeRequest = {
  customerId: string
  isSTL?: boolean
  /** The customer has pressed for it, and wants to read what became of that. */
  isPressedFor?: boolean
}
type Callbacks = { successCallback?: () => void; failureCallback?: () => void }
type CodeCheck = {
  referralCode: string
  customerId?: string
  successCallback?: () => void
  /** "failed": the call came to nothing, and the customer has read why, or has left the page. */
  failureCallback?: (reason: 'refused' | 'failed') => void
}

export type MgmState = {
  /** The customer's own code, to be passed on. */
  referralCode: string
  /** The code of a friend whose link led here, for the application. */
  friendCode: string
  /** The own code of the customer of an online loan. */
  referralCodeForStl: string
  isLoading: boolean
  /** The lender's verdict on the last code that was checked; unset while there is none. */
  isValid?: boolean
  /** Why the last code was refused, in the gateway's codes. */
  validateMsg?: string
  fromDeepLink: boolean
  /** Where the last loan of the code's owner was paid out, as the gateway names it; empty while unknown. */
  lastDbBranch: string
}

export const mgmState: MgmState = {
  referralCode: '',
  friendCode: '',
  referralCodeForStl: '',
  isLoading: false,
  isValid: undefined,
  validateMsg: '',
  fromDeepLink: false,
  lastDbBranch: '',
}

function keepCode(state: MgmState, { referralCode, isSTL }: Code) {
  state[isSTL ? 'referralCodeForStl' : 'referralCode'] = referralCode
}

const wholeState = (state: MgmState) => state

export const mgmSlice = createSlice({
  name: 'mgm',
  initialState: mgmState,
  reducers: {
    setReferralCode(state, { payload }: PayloadAction<Code>) {
      keepCode(state, payload)
    },
    setFriendCode(state, { payload }: PayloadAction<string>) {
      state.friendCode = payload
    },
    setFromDeepLink(state, { payload }: PayloadAction<boolean>) {
      state.fromDeepLink = payload
    },
    resetReferralCode: () => mgmState,
    /** The workflow forgets the stored code too. */
    clearStlReferralCode(state) {
      state.referralCodeForStl = ''
    },

    getReferralCodeRequest(state, { payload }: PayloadAction<CodeRequest & Callbacks>) {
      // The last loan on this phone may have been somebody else's.
      if (payload.isSTL) state.referralCodeForStl = ''
      state.isLoading = true
    },
    getReferralCodeSuccess(state, { payload }: PayloadAction<Code>) {
      keepCode(state, payload)
      state.isLoading = false
    },
    getReferralCodeError(state) {
      state.isLoading = false
    },

    validateReferralCode(state, _action: PayloadAction<CodeCheck>) {
      state.isValid = false
      state.validateMsg = ''
      state.isLoading = true
    },
    validateReferralCodeSuccess(state, { payload }: PayloadAction<boolean | undefined>) {
      state.isValid = payload
      state.isLoading = false
    },
    validateReferralCodeError(state, { payload }: PayloadAction<string | undefined>) {
      // A lender in trouble condemns nobody's friend.
      state.isValid = payload ? false : undefined
      state.validateMsg = payload
      state.isLoading = false
    },

    getLastDisbursedBranch(state, _action: PayloadAction<{ referralCode: string }>) {
      state.lastDbBranch = ''
      state.isLoading = true
    },
    getLastDisbursedBranchSuccess(state, { payload }: PayloadAction<string>) {
      state.lastDbBranch = payload
      state.isLoading = false
    },
    getLastDisbursedBranchError(state) {
      state.lastDbBranch = ''
      state.isLoading = false
    },
  },
  selectors: {
    selectMgmState: wholeState,
    referralCodeSelector: createSelector([wholeState], ({ referralCode, referralCodeForStl }) => ({
      referralCode,
      referralCodeForStl,
    })),
    validateReferralCodeSelector: createSelector([wholeState], ({ isValid, isLoading, validateMsg }) => ({
      isValid,
      isLoading,
      validateMsg,
    })),
    lastDbBranchSelector: state => state.lastDbBranch,
    fromDeepLinkSelector: state => state.fromDeepLink,
  },
})

export const {
  setReferralCode,
  setFriendCode,
  setFromDeepLink,
  resetReferralCode,
  clearStlReferralCode,
  getReferralCodeRequest,
  getReferralCodeSuccess,
  getReferralCodeError,
  validateReferralCode,
  validateReferralCodeSuccess,
  validateReferralCodeError,
  getLastDisbursedBranch,
  getLastDisbursedBranchSuccess,
  getLastDisbursedBranchError,
} = mgmSlice.actions

export const {
  selectMgmState,
  referralCodeSelector,
  validateReferralCodeSelector,
  lastDbBranchSelector,
  fromDeepLinkSelector,
} = mgmSlice.selectors
