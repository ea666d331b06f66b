import type { PayloadAction } from '@reduxjs/toolkit'
import type { ChangeRequest, RequestReference } from '@/account/changes/changeRequest'
import { setField, type ZolvaReducers } from '@/account/reducers'
import type { ApplicationForms } from '@/core/records/application'

/** The customer's answers in the employment form. `accountDetail` is the number of the account that was active. */
export type CompanyInfo = ApplicationForms['employmentValues'] &
  ApplicationForms['occupationValues'] & { accountDetail?: string }

type EmployerState = { companyInfo: CompanyInfo | null; companySubmit: RequestReference | null }

export const employerState: EmployerState = { companyInfo: null, companySubmit: null }

export const employerReducers = {
  /** Stores the answers for the next screens, which send and confirm them. */
  setECompany: setField('companyInfo'),
  /** Sends the new employment data to the lender. */
  companySubmit(_state, _action: PayloadAction<ChangeRequest<{ companyInfoShow: CompanyInfo }>>) {},
  getCompanySubmitSuccess: setField('companySubmit'),
  getCompanySubmitFailure() {},
} satisfies ZolvaReducers
