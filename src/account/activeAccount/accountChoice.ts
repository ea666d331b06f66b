import type { ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'
import type { AccountState } from './accountReducers'

type Wishes = Pick<AccountState, 'firstTimeLogin' | 'refreshAccountDetails' | 'activeAccount' | 'preselectAccountNo'>

export const isEffective = ({ effectBy }: ZolvaAccount) => !!effectBy

/** Which accounts the area shows after they were loaded, and which of them first. */
export function chooseAccounts(
  { accountDetails }: Pick<ZolvaUserInfo, 'accountDetails'>,
  { firstTimeLogin, refreshAccountDetails, activeAccount, preselectAccountNo }: Wishes,
) {
  const waiting = firstTimeLogin ? accountDetails.filter(account => !isEffective(account)) : []
  const listed = waiting.length ? waiting : accountDetails
  const effective = listed.filter(isEffective)
  const accounts = [...listed].sort(whatNeedsActivationFirst)

  const find = (number?: string) => effective.find(({ account }) => account === number)
  const wanted = preselectAccountNo ? (find(preselectAccountNo) ?? findLargestOverdue(effective)) : undefined
  const usual = refreshAccountDetails ? (find(activeAccount?.account) ?? activeAccount) : (accounts[0] ?? null)
  return {
    accounts,
    effective,
    active: wanted ?? usual,
    isActive: !!wanted || !usual || isEffective(usual),
    isFirstTime: waiting.length > 0,
  }
}

/** The order of the accounts: those to activate, then the others, the one that was left alone for longest first. */
function whatNeedsActivationFirst(one: ZolvaAccount, other: ZolvaAccount) {
  if (!isEffective(one) || !isEffective(other)) return Number(isEffective(one)) - Number(isEffective(other))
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
