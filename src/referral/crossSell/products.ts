import { ProductCard } from '@/assets/pictures/ProductCard'
import { ProductLoan } from '@/assets/pictures/ProductLoan'
import { bundleProductCode } from '@/core/tables/crossSell'
import { COLORS } from '@/ui/colors'

/** How each product is shown. The names of its texts in the lender's content begin with `key`. */
export const productConfig = {
  [bundleProductCode.REVOLVING_LOAN]: {
    fieldName: 'checkBoxRevolvingLoan',
    key: 'REVOLVING_LOAN',
    labelStyle: { backgroundColor: COLORS.primary_50, color: COLORS.primary },
    icon: ProductLoan,
  },
  [bundleProductCode.CREDIT_CARD]: {
    fieldName: 'checkBoxCreditCard',
    key: 'CREDIT_CARD',
    labelStyle: { backgroundColor: COLORS.cc_yellow, color: COLORS.cc_purple },
    icon: ProductCard,
  },
} as const
export type ProductCode = keyof typeof productConfig

/**
 * Returns only those product codes that the app knows, and for which `texts` (the lender's texts) has a name. Other
 * products can't be offered, because their check box would have no label.
 */
export const filterLabelledProducts = (codes: readonly string[], texts: Partial<Record<string, string>>) =>
  codes.filter(isProduct).filter(code => texts[`${productConfig[code].key}_CHECKBOX_NAME`])

const isProduct = (code: string): code is ProductCode => Object.hasOwn(productConfig, code)
