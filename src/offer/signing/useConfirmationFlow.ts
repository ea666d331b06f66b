import { useRoute } from '@react-navigation/native'
import { useCallback } from 'react'
import { store, useAppSelector } from '@/core/store'
import { LOANCONFIRMATION_FORM, STL_LOANCONFIRMATION_FORM } from '@/core/tables/formNames'
import * as branch from '@/offer/branch/loanConfirmationSlice'
import * as online from '@/offer/online/stlSlice'
import type { Agreement } from './agreement'

/** Tells the pages that both flows share that the loan was applied for online. */
type FlowParams = { loanType?: 'STL' }

/** What its borrower types and ticks. Two loans can be open, each with a borrower of its own. */
const FORMS = { online: STL_LOANCONFIRMATION_FORM, branch: LOANCONFIRMATION_FORM } as const
export const confirmationForm = (loanType: FlowParams['loanType']) => FORMS[loanType ? 'online' : 'branch']

/** The loan that the page is about, and what its borrower has read and heard of it. */
export function useConfirmationFlow() {
  const { loanType }: FlowParams = useRoute().params ?? {}
  const isSTL = loanType === 'STL'
  const detail = useAppSelector(isSTL ? online.loanConfirmationDetailSelector : branch.loanConfirmationDetailSelector)
  const agreement = useAppSelector(isSTL ? online.agreementSelector : branch.agreementSelector)
  const update = useCallback(
    (fields: Partial<Agreement>) =>
      void store.dispatch(isSTL ? online.updateAgreement(fields) : branch.updateConfirmationAgreement(fields)),
    [isSTL],
  )
  const log = useCallback(
    (currentAction: string) => void store.dispatch(online.logLoanConfirmAuditTrail({ currentAction, loanType })),
    [loanType],
  )
  return { isSTL, formId: confirmationForm(loanType), detail, agreement, update, log }
}
