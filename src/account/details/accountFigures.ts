import { formatDollars } from '@/core/helpers/formats'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import type { TextKey, Translate } from '@/i18n/translator'

const day = (date?: string) => date?.slice(0, 10).replaceAll('-', ' - ') || 'N/A'

function statusOf({ accountStatus }: ZolvaAccount, t: Translate) {
  const isKnown = ['NORMAL', 'OVERDUE', 'SUSPENDED'].includes(accountStatus)
  if (isKnown) return t(`revolvingLoan:${accountStatus}`)
  return accountStatus ? '' : 'N/A'
}

function methodOf({ repaymentMethod }: ZolvaAccount, t: Translate) {
  if (!repaymentMethod) return 'N/A'
  return t(repaymentMethod === 'CA' ? 'revolvingLoan:CA' : 'revolvingLoan:AP')
}

/** `label` is the key of the text beside the value, and `hint` the key of the text behind the info button. */
type AccountFigure = { label: TextKey; value: string; hint?: TextKey }

/**
 * Returns what the details screen shows about an account: balance, minimum payment, due date, date of the last payment,
 * status and repayment method. Each `value` is a finished text, "N/A" if it is missing. `label` and `hint` are
 * translation keys.
 */
export function getAccountFigures(account: ZolvaAccount, t: Translate): AccountFigure[] {
  const { balance, minPayAmount, paymentDueDate, lastPaymentDate } = account.balanceModel ?? {}
  return [
    { label: 'revolvingLoan:revolvingLoan_account', value: formatDollars(balance), hint: 'revolvingLoan:balance_hint' },
    { label: 'revolvingLoan:revolvingLoan_minimum', value: formatDollars(minPayAmount) },
    { label: 'revolvingLoan:revolvingLoan_payment', value: day(paymentDueDate) },
    { label: 'revolvingLoan:revolvingLoan_previous', value: day(lastPaymentDate) },
    { label: 'revolvingLoan:account_status', value: statusOf(account, t) },
    { label: 'revolvingLoan:repayment_method ', value: methodOf(account, t) },
  ]
}
