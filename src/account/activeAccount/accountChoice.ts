import type { ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'
import type { AccountState } from './accountReducers'

type Wishes = Pick<AccountState, 'firstTimeLogin' | 'refreshAccountDetails' | 'activeAccount' | 'preselectAccountNo'>

export const isActivated = ({ effectBy }: ZolvaAccount) => !!effectBy

/** Chooses which of the loaded accounts are listed and which one becomes active. */
export function chooseAccounts(
  { accountDetails }: Pick<ZolvaUserInfo, 'accountDetails'>,
  { firstTimeLogin, refreshAccountDetails, activeAccount, preselectAccountNo }: Wishes,
) {
  const waiting = firstTimeLogin ? accountDetails.filter(account => !isActivated(account)) : []
  const listed = waiting.length ? waiting : accountDetails
  const effective = listed.filter(isActivated)
  const accounts = [...listed].sort(compareAccounts)

  const find = (number?: string) => effective.find(({ account }) => account === number)
  const wanted = preselectAccountNo ? (find(preselectAccountNo) ?? findLargestOverdue(effective)) : undefined
  const usual = refreshAccountDetails ? (find(activeAccount?.account) ?? activeAccount) : (accounts[0] ?? null)
  return {
    accounts,
    effective,
    active: wanted ?? usual,
    isActive: !!wanted || !usual || isActivated(usual),
    isFirstTime: waiting.length > 0,
  }
}

/** Sorts accounts that need activation first, then the others by last login, the oldest first. */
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
