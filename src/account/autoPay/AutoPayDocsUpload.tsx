import { ProofUploadScreen } from '@/account/changes/ProofUploadScreen'
import { bankAccountSelector, zolvaAutoPay } from '@/account/zolvaSlice'
import { parseHKID } from '@/core/helpers/formats'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { bankProofSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { showAlert } from '@/core/alerts'
import { ReadOnlyValue } from '@/shared/rows/ReadOnlyValue'
import type { BankAccountInfo } from './autoPayReducers'

/** Shows the upload of a bank card or statement that names the account's owner, and sends the request for AutoPay. */
export function AutoPayDocsUpload() {
  const t = useTexts()
  const bank = useAppSelector(bankAccountSelector)
  return (
    <ProofUploadScreen
      heading={t('autoPayDocumentSubmission:field_upload')}
      tips={[
        t('autoPayDocumentSubmission:doc_required'),
        t('autoPayDocumentSubmission:bank_docs'),
        t('autoPayDocumentSubmission:bank_info_must_same'),
      ]}
      sections={[{ docType: 'bankATMCardProof', title: t('documentSubmission:bank_proof_doc') }]}
      schema={bankProofSchema}
      missingFilesAlert={{
        header: 'documentSubmission:error_missing_docs_title',
        message: 'autoPayDocumentSubmission:error_upload_empty',
        primaryBtnTitle: 'autoPayService:up_document',
      }}
      opensPickerAtOnce
      send={upload => {
        const detail = toRequest(bank)
        if (detail) store.dispatch(zolvaAutoPay({ detail, ...upload }))
        else showAlert({ message: 'common:SERVER_ERROR' })
      }}
      formScreens={[ROUTES.ZolvaAutoPayService, ROUTES.ZolvaUploadBankProof]}
      resultScreen={ROUTES.ZolvaUploadBankProofSuc}
    >
      <ReadOnlyValue
        label={t('autoPayDocumentSubmission:filed_bank_information')}
        value={`${bank.otherBankName || bank.bankName}\n${bank.bankCode}-${bank.bankAccount}`}
      />
    </ProofUploadScreen>
  )
}

function toRequest({ hkId, englishName = '', bankName = '', otherBankName = '', ...bank }: Partial<BankAccountInfo>) {
  const { loanAccountNo, bankCode, bankAccount } = bank
  if (!loanAccountNo || !hkId || !bankCode || !bankAccount) return undefined
  return {
    loanAccountNo,
    customerId: parseHKID(hkId),
    bankAccount,
    bankAccountHolder: englishName,
    bank: bankName,
    bankCode,
    otherBank: otherBankName,
  }
}
