import { ProductCard } from '@/assets/pictures/ProductCard'
import { ProductLoan } from '@/assets/pictures/ProductLoan'
import { bundleProductCode } from '@/core/tables/crossSell'
import { COLORS } from '@/ui/colors'

/** How each product is shown. Its texts come with the lender's content, under names that begin with its key. */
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

/** Those that the lender's texts name. Nobody can choose a box without words. */
export const withNames = (codes: readonly string[], texts: Partial<Record<string, string>>) =>
  codes.filter(isProduct).filter(code => texts[`${productConfig[code].key}_CHECKBOX_NAME`])

const isProduct = (code: string): code is ProductCode => Object.hasOwn(productConfig, code)
