import {
  activeAccountSelector,
  activeInstallmentAccountSelector,
  activeInstallmentAccountsSelector,
} from '@/account/zolvaSlice'

type Accounts = Parameters<typeof activeAccountSelector>[0]

/** The instalment loan that is repaid: the chosen one or, for who has no revolving loan, the first. */
export const repaidInstalmentSelector = (state: Accounts) =>
  activeInstallmentAccountSelector(state) ??
  (activeAccountSelector(state) ? undefined : activeInstallmentAccountsSelector(state)[0])

/** The number of the loan that the header names. */
export const repaidAccountSelector = (state: Accounts) =>
  repaidInstalmentSelector(state)?.account || activeAccountSelector(state)?.account

/** The instalment loan speaks for itself, whatever the revolving loan beside it owes. */
export const isOverdueSelector = (state: Accounts) =>
  repaidInstalmentSelector(state)?.overDue ?? (activeAccountSelector(state)?.overdues ?? 0) > 0
