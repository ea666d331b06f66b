import type { PayloadAction } from '@reduxjs/toolkit'
import type { ChangeRequest, RequestReference } from '@/account/changes/changeRequest'
import { setField, type ZolvaReducers } from '@/account/reducers'
import type { ApplicationForms } from '@/core/records/application'

/** The customer's answers in the form for address and home phone number. */
export type ResidentialInfo = ApplicationForms['residentialValues']

type ResidenceState = { residentialInfo: ResidentialInfo | null; residentialSubmit: RequestReference | null }

export const residenceState: ResidenceState = { residentialInfo: null, residentialSubmit: null }

export const residenceReducers = {
  /** Stores the answers for the next screens, which send and confirm them. */
  setZolvaResidentialInfo: setField('residentialInfo'),
  /** Sends the new address and phone number to the lender. */
  residentialSubmit(_state, _action: PayloadAction<ChangeRequest<{ residentialInfo: ResidentialInfo }>>) {},
  getResidentialSubmitSuccess: setField('residentialSubmit'),
  getResidentialSubmitFailure() {},
} satisfies ZolvaReducers
