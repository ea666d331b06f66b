import { createSelector, createSlice, type PayloadAction } from '@reduxjs/toolkit'

export type CrossSellProductInfo = {
  /** Product codes: "08" is the revolving loan, "88" the credit card. */
  eligibleProducts?: string[]
  ccPromoCodeEnabled?: boolean
  ccWelcomeGiftEnabled?: boolean
}

export type WelcomeGift = {
  id: string
  giftName: string
  /** The type under which the lender has terms for this gift, if there are any. */
  giftType?: string
  /** The URL of its picture. */
  image?: string
  description?: string
  disclaimer?: string
}

export type TermFile = { locale: 'EN' | 'ZH-HK'; mimeType: string; filePath: string }

/** One of the credit card's terms, with a file for each language. */
export type CrossSellTerm = {
  id?: string
  displayOrder?: number
  tncNameEn?: string
  tncNameTc?: string
  translations?: TermFile[]
}

/** Which additional products an applicant has chosen, and how they want to get the credit card. */
export type CrossSellRequest = {
  primaryReferenceNo: string
  crossSellProduct: string[]
  promoCode?: string
  welcomeGift?: string
  welcomeGiftName?: string
  cardCollectMethod?: 'MAIL' | 'BRANCH'
  cardCollectBranch?: string
  onSuccessCallback?: () => void
  onFailureCallback?: () => void
}

/**
 * Reports to the lender which products were offered (`…Enable`), and the reference numbers of those that were applied
 * for.
 */
export type BundleReport = {
  primaryRefNo: string
  creditCardRefNo?: string | null
  creditCardOptEnable?: boolean | null
  revolvingLoanRefNo?: string | null
  revolvingLoanEnable?: boolean | null
}

export type CrossSellState = {
  /** The application for which the products are offered. */
  primaryFormId: string
  customerId: string
  eligibleProducts: string[]
  getCrossSellInfoErrMsg: string
  /** Needed for requests about gifts and terms. Null until the lender has issued one. */
  accessToken: string | null
  /** The promo code that was sent last, valid or not. */
  promotionCode?: string
  welcomeGifts: WelcomeGift[]
  /** Whether the lender accepts the promo code. Null while that is unknown, and without a code. */
  promotionCodeValid: boolean | null
  promotionCodeMessage: string
  /** The gift type whose terms were requested last. */
  type: string
  /** The terms of the credit card. */
  terms: CrossSellTerm[]
  giftTerms: CrossSellTerm[]
  getTermsErrMsg: string
  enabledPromoCode: boolean
  enabledWelcomeGift: boolean
}

export const crossSellState: CrossSellState = {
  primaryFormId: '',
  customerId: '',
  eligibleProducts: [],
  getCrossSellInfoErrMsg: '',
  accessToken: null,
  promotionCode: undefined,
  welcomeGifts: [],
  promotionCodeValid: null,
  promotionCodeMessage: '',
  type: '',
  terms: [],
  giftTerms: [],
  getTermsErrMsg: '',
  enabledPromoCode: false,
  enabledWelcomeGift: false,
}

const wholeState = (state: CrossSellState) => state

export const crossSellSlice = createSlice({
  name: 'crossSell',
  initialState: crossSellState,
  reducers: {
    /** Requests which products the applicant can have in addition to the loan. */
    getCrossSellInfo(
      state,
      {
        payload,
      }: PayloadAction<{
        formId: string
        customerId: string
        onSuccessCallback?: () => void
        onFailureCallback?: () => void
      }>,
    ) {
      state.primaryFormId = payload.formId
      state.customerId = payload.customerId
    },
    getCrossSellInfoSuccess(state, { payload }: PayloadAction<CrossSellProductInfo | undefined>) {
      state.eligibleProducts = payload?.eligibleProducts ?? []
      state.enabledPromoCode = payload?.ccPromoCodeEnabled ?? false
      state.enabledWelcomeGift = payload?.ccWelcomeGiftEnabled ?? false
    },
    getCrossSellInfoFailure(state, { payload }: PayloadAction<string>) {
      state.getCrossSellInfoErrMsg = payload
      state.eligibleProducts = []
    },
    setAccessToken(state, { payload }: PayloadAction<string>) {
      state.accessToken = payload
    },

    /** Requests the gifts for the credit card, and checks the promo code if there is one. */
    getWelcomeGifts(
      state,
      {
        payload,
      }: PayloadAction<{
        customerId: string
        promotionCode?: string
        /** Called with the first gift if the promo code is valid and has any. */
        validateCallback?: (gift: WelcomeGift) => void
      }>,
    ) {
      state.promotionCode = payload.promotionCode
      state.promotionCodeValid = null
      state.promotionCodeMessage = ''
    },
    /** `isGiftItem`: the request had a promo code. */
    getWelcomeGiftsSuccess(state, { payload }: PayloadAction<{ isGiftItem: boolean; gifts?: WelcomeGift[] }>) {
      if (payload.gifts?.length) state.welcomeGifts = payload.gifts
      if (payload.isGiftItem) state.promotionCodeValid = true
    },
    getWelcomeGiftsFailure(state, { payload }: PayloadAction<{ isCodeRefused: boolean; message: string }>) {
      state.promotionCodeMessage = payload.message
      state.promotionCodeValid = payload.isCodeRefused ? false : null
    },

    /** Requests the terms of the credit card or, with `type`, of a gift. */
    getTerms(
      state,
      {
        payload,
      }: PayloadAction<{
        customerId: string
        type?: string
        hideLoading?: boolean
        onSuccessCallback?: (terms: CrossSellTerm[]) => void
        onFailureCallback?: () => void
      }>,
    ) {
      if (payload.type) state.type = payload.type
      // The terms of an earlier gift don't apply to this choice.
      else state.giftTerms = []
    },
    getTermsSuccess(state, { payload }: PayloadAction<{ isGiftTerm: boolean; terms: CrossSellTerm[] }>) {
      if (payload.isGiftTerm) state.giftTerms = payload.terms
      // An empty list doesn't replace known terms: without terms the card couldn't be offered any more.
      else if (payload.terms.length) state.terms = payload.terms
    },
    getTermsFailure(state, { payload }: PayloadAction<{ isGiftTerm: boolean; message: string }>) {
      if (payload.isGiftTerm) state.giftTerms = []
      state.getTermsErrMsg = payload.message
    },

    /** Sends the applicant's choice. */
    submitCrossSellApplication(_state, _action: PayloadAction<CrossSellRequest>) {},
    /** Reports that the applicant has skipped the products. */
    syncBundleInfo(_state, _action: PayloadAction<BundleReport>) {},
    resetCrossSellState: () => crossSellState,
  },
  selectors: {
    selectCrossSellState: wholeState,
    crossSellInfoSelector: createSelector([wholeState], state => ({
      primaryFormId: state.primaryFormId,
      customerId: state.customerId,
      eligibleProducts: state.eligibleProducts,
      promoCode: state.promotionCode,
      genericTerms: state.terms,
      giftTerms: state.giftTerms,
      enabledPromoCode: state.enabledPromoCode,
      enabledWelcomeGift: state.enabledWelcomeGift,
    })),
    accessTokenSelector: state => state.accessToken,
    welcomeGiftsSelector: createSelector([wholeState], state => ({
      promotionCode: state.promotionCode,
      welcomeGifts: state.welcomeGifts,
      promotionCodeMessage: state.promotionCodeMessage,
      promotionCodeValid: state.promotionCodeValid,
      enabledPromoCode: state.enabledPromoCode,
      enabledWelcomeGift: state.enabledWelcomeGift,
    })),
    termsSelector: createSelector([wholeState], state => ({ genericTerms: state.terms, giftTerms: state.giftTerms })),
  },
})

export const {
  getCrossSellInfo,
  getCrossSellInfoSuccess,
  getCrossSellInfoFailure,
  setAccessToken,
  getWelcomeGifts,
  getWelcomeGiftsSuccess,
  getWelcomeGiftsFailure,
  getTerms,
  getTermsSuccess,
  getTermsFailure,
  submitCrossSellApplication,
  syncBundleInfo,
  resetCrossSellState,
} = crossSellSlice.actions

export const { selectCrossSellState, crossSellInfoSelector, accessTokenSelector, welcomeGiftsSelector, termsSelector } =
  crossSellSlice.selectors
