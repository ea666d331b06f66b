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
  /** Names the gift's own terms, when it has any. */
  giftType?: string
  /** Address of its picture. */
  image?: string
  description?: string
  disclaimer?: string
}

export type TermFile = { locale: 'EN' | 'ZH-HK'; mimeType: string; filePath: string }

/** A document of the credit card's terms, with one file for each language. */
export type CrossSellTerm = {
  id?: string
  displayOrder?: number
  tncNameEn?: string
  tncNameTc?: string
  translations?: TermFile[]
}

/** What an applicant chose of the further products. */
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

/** Tells the lender what became of the products on offer. */
export type BundleReport = {
  primaryRefNo: string
  creditCardRefNo?: string | null
  creditCardOptEnable?: boolean | null
  revolvingLoanRefNo?: string | null
  revolvingLoanEnable?: boolean | null
}

export type CrossSellState = {
  /** The application that the offer belongs to. */
  primaryFormId: string
  customerId: string
  eligibleProducts: string[]
  getCrossSellInfoErrMsg: string
  /** Opens the cross-sell calls; known once it was renewed. */
  accessToken: string | null
  /** The code last sent, good or not. */
  promotionCode?: string
  welcomeGifts: WelcomeGift[]
  /** Null while there is no verdict on the code. */
  promotionCodeValid: boolean | null
  promotionCodeMessage: string
  /** The gift type whose terms were last asked for. */
  type: string
  /** The terms of the card itself. */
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

    getWelcomeGifts(
      state,
      {
        payload,
      }: PayloadAction<{
        customerId: string
        promotionCode?: string
        /** Gets the first gift of a good code. */
        validateCallback?: (gift: WelcomeGift) => void
      }>,
    ) {
      state.promotionCode = payload.promotionCode
      state.promotionCodeValid = null
      state.promotionCodeMessage = ''
    },
    /** `isGiftItem`: a promo code was sent. */
    getWelcomeGiftsSuccess(state, { payload }: PayloadAction<{ isGiftItem: boolean; gifts?: WelcomeGift[] }>) {
      if (payload.gifts?.length) state.welcomeGifts = payload.gifts
      if (payload.isGiftItem) state.promotionCodeValid = true
    },
    getWelcomeGiftsFailure(state, { payload }: PayloadAction<{ isCodeRefused: boolean; message: string }>) {
      state.promotionCodeMessage = payload.message
      state.promotionCodeValid = payload.isCodeRefused ? false : null
    },

    /** Asks for the terms of a type of gift, or of the card itself. */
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
      // The terms of a gift that was chosen before are no part of this choice.
      else state.giftTerms = []
    },
    getTermsSuccess(state, { payload }: PayloadAction<{ isGiftTerm: boolean; terms: CrossSellTerm[] }>) {
      if (payload.isGiftTerm) state.giftTerms = payload.terms
      // Nobody takes a card without terms: those that are known go on.
      else if (payload.terms.length) state.terms = payload.terms
    },
    getTermsFailure(state, { payload }: PayloadAction<{ isGiftTerm: boolean; message: string }>) {
      if (payload.isGiftTerm) state.giftTerms = []
      state.getTermsErrMsg = payload.message
    },

    submitCrossSellApplication(_state, _action: PayloadAction<CrossSellRequest>) {},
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
