import { showAlert } from '@/core/alerts'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { store } from '@/core/store'
import { handleLoanStage } from '@/shared/loanStatus/loanStage'
import { leaveOffer } from './openedApplication'
import { getCurrentStage, stlApplicationSelector, validateReferenceNoSelector } from './stlSlice'
import type { ApplicationKey, StageReport } from './types'

type Options = { haveLoading?: boolean }

/** Goes on if the lender still waits for an answer to the offer. Otherwise the customer learns how things stand. */
export async function whileOfferStands(goOn: () => void, { haveLoading = false }: Options = {}) {
  store.dispatch(
    getCurrentStage({
      request: await findKey(),
      silent: false,
      haveLoading,
      // What is sent next brings the offer anyway.
      getOfferDetail: false,
      successCallback: report => (report.stage === 'LOAN_OFFER_STAGE' ? goOn() : tellStage(report)),
    }),
  )
}

/** Whoever has read that there is nothing left to accept leaves the flow. */
export function tellStage({ stage, ...report }: Partial<StageReport>) {
  if (stage === 'LOAN_PROCESSING_STAGE') {
    return showAlert({ message: 'common:LOANOFFER.EXPIRED' }, { primaryBtnOnClick: leaveOffer, showCloseIcon: false })
  }
  if (stage) handleLoanStage({ ...report, stage, silent: false, leave: leaveOffer })
}

/** What opens the application: as the login found it, as a link named it, or as it was sent from this device. */
export async function findKey(): Promise<ApplicationKey> {
  const state = store.getState()
  const application = stlApplicationSelector(state)
  const validation = validateReferenceNoSelector(state)
  const sent = await applicationRecord.read()
  const source = [validation, application, sent].find(key => key?.nonce)
  return {
    nonce: source?.nonce,
    nonceCreateDate: source?.nonceCreateDate,
    referenceNumber: application.referenceNumber || source?.referenceNumber || sent?.referenceNumber || '',
  }
}
