import { useTexts } from '@/i18n/translator'
import type { StlApplication } from '@/offer/online/types'
import { ReadOnlyValue } from '@/shared/rows/ReadOnlyValue'

type Account = Pick<StlApplication, 'bankName' | 'otherBankName' | 'bankCode' | 'bankAccount'>

/**
 * Shows the bank account that the loan is paid into. `otherBankName` is the name of a bank that isn't in the lender's
 * list.
 */
export function PayoutAccount({ bankName = '', otherBankName, bankCode = '', bankAccount = '' }: Account) {
  const t = useTexts('loanOffer')
  return (
    <ReadOnlyValue
      label={`${t('form_bank_name_label')} ${t('beneficiary_account')}`}
      value={`${otherBankName || bankName}\n${bankCode}-${bankAccount}`}
    />
  )
}
