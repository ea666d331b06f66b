import { createSelector } from '@reduxjs/toolkit'
import { bundleProductCode } from '@/core/tables/crossSell'
import { selectCrossSellState } from './crossSellSlice'

/**
 * Returns the codes of the products that can be offered now. The credit card needs its terms and, if the lender offers
 * gifts, at least one gift.
 */
export const allowedProductsSelector = createSelector(
  [selectCrossSellState],
  ({ eligibleProducts, terms, enabledWelcomeGift, welcomeGifts }) => {
    const isCardReady = terms.length > 0 && (!enabledWelcomeGift || welcomeGifts.length > 0)
    return eligibleProducts.filter(code => isCardReady || code !== bundleProductCode.CREDIT_CARD)
  },
)
