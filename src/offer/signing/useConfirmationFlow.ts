import { useRoute } from '@react-navigation/native'
import { useCallback } from 'react'
import { store, useAppSelector } from '@/core/store'
import { LOANCONFIRMATION_FORM, STL_LOANCONFIRMATION_FORM } from '@/core/tables/formNames'
import * as branch from '@/offer/branch/loanConfirmationSlice'
import * as online from '@/offer/online/stlSlice'
import type { AgreementProgress } from './agreementProgress'

/** 'STL' for a loan that was applied for online. The online flow's screens have it as a route param. */
type FlowParams = { loanType?: 'STL' }

/**
 * The forms of a loan's confirmation. An online loan and a branch loan can be open at once, with different borrowers,
 * so each has a form of its own.
 */
const FORMS = { online: STL_LOANCONFIRMATION_FORM, branch: LOANCONFIRMATION_FORM } as const
/**
 * Returns the id of the form that holds what the borrower enters and ticks. `loanType` is 'STL' for a loan that was
 * applied for online.
 */
export const getConfirmationFormId = (loanType: FlowParams['loanType']) => FORMS[loanType ? 'online' : 'branch']

/**
 * Returns the loan that the borrower confirms on the current screen, and what they have done so far. If the route param
 * `loanType` is "STL", the loan is the open online one. Otherwise it is the open branch loan.
 *
 * - `isSTL`: true for a loan that was applied for online, false for a branch loan.
 * - `detail`: the loan.
 * - `formId`: the form with what the borrower enters and ticks.
 * - `agreement`: what the borrower has read and heard of the loan's agreements. `update` changes its fields.
 * - `log`: reports a button press to the lender.
 */
export function useConfirmationFlow() {
  const { loanType }: FlowParams = useRoute().params ?? {}
  const isSTL = loanType === 'STL'
  const detail = useAppSelector(isSTL ? online.loanConfirmationDetailSelector : branch.loanConfirmationDetailSelector)
  const agreement = useAppSelector(isSTL ? online.agreementSelector : branch.agreementSelector)
  const update = useCallback(
    (fields: Partial<AgreementProgress>) =>
      void store.dispatch(isSTL ? online.updateAgreement(fields) : branch.updateConfirmationAgreement(fields)),
    [isSTL],
  )
  const log = useCallback(
    (currentAction: string) => void store.dispatch(online.logLoanConfirmAuditTrail({ currentAction, loanType })),
    [loanType],
  )
  return { isSTL, formId: getConfirmationFormId(loanType), detail, agreement, update, log }
}
