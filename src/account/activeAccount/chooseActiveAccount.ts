import type { ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'
import type { AccountState } from './accountReducers'

type ChoiceState = Pick<
  AccountState,
  'firstTimeLogin' | 'refreshAccountDetails' | 'activeAccount' | 'preselectAccountNo'
>

/** Returns whether the account has been activated. */
export const isActivated = ({ effectBy }: ZolvaAccount) => !!effectBy

/**
 * Returns the account to make active (`active`) and the sorted list of accounts (`accounts`). After a registration
 * (`firstTimeLogin`) only the accounts that need activation are listed, if there are any.
 *
 * The first of these accounts that exists becomes active:
 * - after a link to an account (`preselectAccountNo`), that account, if it is listed and activated
 * - after a link to any other account, the listed, activated and overdue account with the largest balance
 * - after a reload (`refreshAccountDetails`), the account that was active before
 * - after a login or an activation, the first account in the list
 */
export function chooseActiveAccount(
  { accountDetails }: Pick<ZolvaUserInfo, 'accountDetails'>,
  { firstTimeLogin, refreshAccountDetails, activeAccount, preselectAccountNo }: ChoiceState,
) {
  const toActivate = firstTimeLogin ? accountDetails.filter(account => !isActivated(account)) : []
  const listed = toActivate.length ? toActivate : accountDetails
  const activated = listed.filter(isActivated)
  const accounts = [...listed].sort(compareAccounts)

  const find = (number?: string) => activated.find(({ account }) => account === number)
  const wanted = preselectAccountNo ? (find(preselectAccountNo) ?? findLargestOverdue(activated)) : undefined
  const initial = refreshAccountDetails ? (find(activeAccount?.account) ?? activeAccount) : (accounts[0] ?? null)
  return {
    accounts,
    /** The listed accounts that are activated. */
    activated,
    active: wanted ?? initial,
    /** Whether `active` is activated. Also true if there is no account. */
    isActive: !!wanted || !initial || isActivated(initial),
    /** Whether only accounts that need activation are listed. That is so after a registration. */
    isFirstTime: toActivate.length > 0,
  }
}

/**
 * Sorts accounts that need activation first, then the others by last login, the oldest login first. Accounts that were
 * activated at the same time keep the lender's order.
 */
function compareAccounts(one: ZolvaAccount, other: ZolvaAccount) {
  if (!isActivated(one) || !isActivated(other)) return Number(isActivated(one)) - Number(isActivated(other))
  if (one.effectBy === other.effectBy) return 0
  return (one.lastLoginTime ?? '').localeCompare(other.lastLoginTime ?? '')
}

const balanceOf = ({ balanceModel }: ZolvaAccount) => balanceModel?.balance ?? 0

const findLargestOverdue = (accounts: ZolvaAccount[]) =>
  accounts
    .filter(({ accountStatus }) => accountStatus === 'OVERDUE')
    .reduce<ZolvaAccount | undefined>(
      (largest, account) => (largest && balanceOf(largest) >= balanceOf(account) ? largest : account),
      undefined,
    )
