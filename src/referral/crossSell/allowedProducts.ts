import { createSelector } from '@reduxjs/toolkit'
import { bundleProductCode } from '@/core/tables/crossSell'
import { selectCrossSellState } from './crossSellSlice'

/** What can be offered by now. The card needs its terms and, when there are gifts, something to choose from. */
export const allowedProductsSelector = createSelector(
  [selectCrossSellState],
  ({ eligibleProducts, terms, enabledWelcomeGift, welcomeGifts }) => {
    const isCardReady = terms.length > 0 && (!enabledWelcomeGift || welcomeGifts.length > 0)
    return eligibleProducts.filter(code => isCardReady || code !== bundleProductCode.CREDIT_CARD)
  },
)
