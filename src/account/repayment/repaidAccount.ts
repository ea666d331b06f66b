import { activeAccountSelector, activeInstallmentAccountSelector } from '@/account/zolvaSlice'

type Accounts = Parameters<typeof activeAccountSelector>[0] & Parameters<typeof activeInstallmentAccountSelector>[0]

/** The number of the loan that the header names: an instalment loan, when one is chosen. */
export const repaidAccountSelector = (state: Accounts) =>
  activeInstallmentAccountSelector(state)?.account || activeAccountSelector(state)?.account

/** The chosen instalment loan speaks for itself, whatever the revolving loan beside it owes. */
export const isOverdueSelector = (state: Accounts) =>
  activeInstallmentAccountSelector(state)?.overDue ?? (activeAccountSelector(state)?.overdues ?? 0) > 0
