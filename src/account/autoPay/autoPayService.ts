import { sendWithDocuments, type ChangeRequest } from '@/account/changes/changeRequest'
import { API_PATHS } from '@/core/tables/paths'
import type { AutoPayRequest } from './autoPayReducers'

export const AutoPayService = {
  /** Sends the request for AutoPay, with documents that prove who owns the bank account. */
  apply({ detail, documents }: ChangeRequest<AutoPayRequest>, token: string) {
    const { loanAccountNo, customerId, bankAccount, bankAccountHolder, bankCode, otherBank } = detail
    const bank = otherBank || detail.bank
    const request = { loanAccountNo, customerId, bankAccount, bankAccountHolder, bank, bankCode, otherBank }
    const agreemenRequest = {
      loanAccountNo,
      autopayBankAccountDetail: {
        bankCode,
        bankName: bank,
        bankAccountNo: bankAccount,
        bankAccountHolder,
        bankAccountHolderId: customerId,
      },
    }
    return sendWithDocuments(API_PATHS.mobile.zolva.applyAutoPay, { request, agreemenRequest }, documents, token)
  },
}
