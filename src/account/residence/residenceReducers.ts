import type { PayloadAction } from '@reduxjs/toolkit'
import type { ChangeRequest, RequestReference } from '@/account/changes/changeRequest'
import { set, type Reducers } from '@/account/reducers'
import type { ApplicationForms } from '@/core/records/application'

/** The submitted form with address and home phone number. */
export type ResidentialInfo = ApplicationForms['residentialValues']

type ResidenceState = { residentialInfo: ResidentialInfo | null; residentialSubmit: RequestReference | null }

export const residenceState: ResidenceState = { residentialInfo: null, residentialSubmit: null }

export const residenceReducers = {
  setZolvaResidentialInfo: set('residentialInfo'),
  residentialSubmit(_state, _action: PayloadAction<ChangeRequest<{ residentialInfo: ResidentialInfo }>>) {},
  getResidentialSubmitSuccess: set('residentialSubmit'),
  getResidentialSubmitFailure() {},
} satisfies Reducers
