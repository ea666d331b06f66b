import { showAlert } from '@/core/alerts'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { handleLoanStage } from '@/shared/loanStatus/loanStage'
import { KEY } from '@/shared/loanStatus/openLoan'
import { fromThisLoan, leaveOffer } from './openedApplication'
import { getCurrentStage, stlApplicationSelector } from './stlSlice'
import type { StageReport } from './types'

type Options = { haveLoading?: boolean }

/** Goes on if the lender still waits for an answer to the offer. Otherwise the customer learns how things stand. */
export function whileOfferStands(goOn: () => void, { haveLoading = false }: Options = {}) {
  const isOpen = fromThisLoan()
  store.dispatch(
    getCurrentStage({
      request: findKey(),
      silent: false,
      haveLoading,
      isToAnswer: true,
      successCallback(report) {
        if (!isOpen()) return
        if (report.stage === 'LOAN_OFFER_STAGE') goOn()
        else tellStage(report)
      },
      unknownCallback: () => isOpen() && tellOfEnd(),
    }),
  )
}

/** Another loan that is open by now doesn't end with this one. */
const wayOut = (isOpen: boolean) => (isOpen ? leaveOffer : undefined)

export const tellOfEnd = (isOpen = true) =>
  showAlert({ message: 'common:LOANOFFER.EXPIRED' }, { primaryBtnOnClick: wayOut(isOpen), showCloseIcon: false })

/** Whoever has read that there is nothing left to accept leaves the flow. */
export function tellStage({ stage, ...report }: Partial<StageReport>, isOpen = true) {
  if (stage === 'LOAN_PROCESSING_STAGE') return tellOfEnd(isOpen)
  if (stage) handleLoanStage({ ...report, stage, silent: false, leave: wayOut(isOpen) })
}

/** What opens the loan that is open. Whoever came by a login may have heard no number: then the lender finds it by the nonce. */
export function findKey() {
  const { referenceNumber = '', ...nonce } = pick(stlApplicationSelector(store.getState()), KEY)
  return { referenceNumber, ...nonce }
}
