import type { PayloadAction } from '@reduxjs/toolkit'
import type { ChangeRequest, RequestReference } from '@/account/changes/changeRequest'
import type { ZolvaReducers } from '@/account/reducers'
import { pick } from '@/core/pick'
import type { HkidValue } from '@/core/records/application'

/** The bank account from which AutoPay takes the repayments. */
export type BankAccountInfo = {
  /** The number of the loan that is repaid. */
  loanAccountNo?: string
  bankCode: string
  bankAccount: string
  bankName: string
  hkId: HkidValue
  englishName: string
  otherBankName: string
}

/** The request for AutoPay, as the lender gets it. */
export type AutoPayRequest = {
  loanAccountNo: string | null
  customerId: string
  bankAccount: string
  bankAccountHolder: string
  bank: string
  bankCode: string
  /** The name of a bank that isn't in the lender's list. */
  otherBank: string
}

type AutoPayState = { bankAccountInfo: Partial<BankAccountInfo>; referenceNumber: string | null }

export const autoPayState: AutoPayState = { bankAccountInfo: {}, referenceNumber: null }

export const autoPayReducers = {
  /** Stores the bank account for the next screens, which send the request and confirm it. */
  bankAccountInformation(state, { payload }: PayloadAction<BankAccountInfo>) {
    state.bankAccountInfo = pick(payload, [
      'loanAccountNo',
      'bankCode',
      'bankAccount',
      'bankName',
      'hkId',
      'englishName',
      'otherBankName',
    ])
  },
  /** Sends the request for AutoPay. */
  zolvaAutoPay(_state, _action: PayloadAction<ChangeRequest<AutoPayRequest>>) {},
  getZolvaAutoPaySuccess(state, { payload }: PayloadAction<RequestReference>) {
    state.referenceNumber = payload.referenceNumber ?? null
  },
  getZolvaAutoPayFailure() {},
} satisfies ZolvaReducers
