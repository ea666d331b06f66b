/**
 * Holds the Traditional Chinese texts for a submitted AutoPay request.
 */
export const submittedProofSuc = {
  header: '遞交成功',
  prompt_submitProofSuc: '你已成功遞交自動轉賬的申請，我們會儘快處理。',
  reference_no: '參考編號',
  zolva_account: 'Zolva 戶口號碼',
  autoPay_account: '自動轉帳戶口',
  back_to_home: '返回主頁',
}
