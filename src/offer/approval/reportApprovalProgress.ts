import { store } from '@/core/store'
import { checkPreapprovalFormStatus } from '@/offer/online/stlSlice'

/**
 * Reports to the lender that the customer has started or finished accepting a prioritised approval. The report is only
 * for the lender's records, so a failure is ignored.
 */
export const reportApprovalProgress = (preApprovalReferenceNumber: string, formStatus: 'start' | 'finish') =>
  store.dispatch(
    checkPreapprovalFormStatus({
      preApprovalReferenceNumber,
      submitTime: new Date().toISOString().slice(0, 10),
      formStatus,
    }),
  )
