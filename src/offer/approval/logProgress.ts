import { store } from '@/core/store'
import { checkPreapprovalFormStatus } from '@/offer/online/stlSlice'

/** The lender counts who begins with a letter and who comes to the end. */
export const logProgress = (preApprovalReferenceNumber: string, formStatus: 'start' | 'finish') =>
  store.dispatch(
    checkPreapprovalFormStatus({
      preApprovalReferenceNumber,
      submitTime: new Date().toISOString().slice(0, 10),
      formStatus,
    }),
  )
