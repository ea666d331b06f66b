/**
 * Chinese texts for a confirmed bank account, with the English keys.
 */
export const accountConfirmed = {
  bank_account_confirmed: '已確認收款戶口',
  one_more_step_to_go: '只差一步，簽署貸款協議後，現金即時到手！',
}
