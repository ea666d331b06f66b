import { createSelector, createSlice, type PayloadAction } from '@reduxjs/toolkit'

type Code = {
  referralCode: string
  /** The code belongs to a customer who may not be logged in, such as that of an online loan (`stl`). */
  isSTL?: boolean
}
type CodeRequest = {
  customerId: string
  isSTL?: boolean
  /** The customer pressed a button for this request, so its failure is shown. */
  showsFailure?: boolean
}
type Callbacks = { successCallback?: () => void; failureCallback?: () => void }
type CodeCheck = {
  referralCode: string
  customerId?: string
  successCallback?: () => void
  /**
   * Called with "refused" if the lender rejects the code. Called with "failed" if the check failed, which an alert has
   * shown, or if the applicant has left the screen.
   */
  failureCallback?: (reason: 'refused' | 'failed') => void
}

export type MgmState = {
  /** The customer's own code, for friends. */
  referralCode: string
  /** Another customer's code, from a link. It fills in the referral code of an application. */
  friendCode: string
  /** The own code of a customer who may not be logged in, such as that of an online loan. */
  referralCodeForStl: string
  isLoading: boolean
  /**
   * Whether the lender accepted the last code. False while the check is running. Undefined before the first check, and
   * after one that failed without a decision.
   */
  isValid?: boolean
  /** Why the last code was refused, as a result code of the gateway. */
  validateMsg?: string
  fromDeepLink: boolean
  /** The branch that paid out the last loan of the code's owner, as the gateway names it. Empty while unknown. */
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

function setCode(state: MgmState, { referralCode, isSTL }: Code) {
  state[isSTL ? 'referralCodeForStl' : 'referralCode'] = referralCode
}

const wholeState = (state: MgmState) => state

export const mgmSlice = createSlice({
  name: 'mgm',
  initialState: mgmState,
  reducers: {
    setReferralCode(state, { payload }: PayloadAction<Code>) {
      setCode(state, payload)
    },
    setFriendCode(state, { payload }: PayloadAction<string>) {
      state.friendCode = payload
    },
    setFromDeepLink(state, { payload }: PayloadAction<boolean>) {
      state.fromDeepLink = payload
    },
    resetReferralCode: () => mgmState,
    /** Clears the code. A saga then deletes it from the phone's storage too. */
    clearStlReferralCode(state) {
      state.referralCodeForStl = ''
    },

    getReferralCodeRequest(state, { payload }: PayloadAction<CodeRequest & Callbacks>) {
      // The last loan on this phone may belong to another customer.
      if (payload.isSTL) state.referralCodeForStl = ''
      state.isLoading = true
    },
    getReferralCodeSuccess(state, { payload }: PayloadAction<Code>) {
      setCode(state, payload)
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
      // Without a code the request failed, which says nothing about the referral code.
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
