import type { RootState } from '@/core/store'

/**
 * Whether the applicant is the account holder who is logged in. Somebody else may go on with an application on this
 * phone: it belongs to the identity card that it was found with.
 */
export const isAccountHolderSelector = ({ zolva, customer }: Pick<RootState, 'zolva' | 'customer'>) =>
  zolva.isLogin && (!customer.applicant || customer.applicant.startsWith(zolva.userInfo?.customerId ?? ''))
