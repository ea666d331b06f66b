/** An account for a revolving loan. */
export type ZolvaAccount = {
  /** The loan account number. */
  account: string
  accountStatus: 'NORMAL' | 'OVERDUE' | 'SUSPENDED'
  /** Contains "TM" when the account is terminated. */
  accountRawStatus?: string
  /** Set once the loan is effective. */
  effectBy?: string | null
  canEffect?: boolean
  lastLoginTime?: string
  /** CA: cash, AP: AutoPay. */
  repaymentMethod?: string
  allowReleaseSPAccount?: boolean
  /** Above 0: overdue. */
  overdues?: number
  /** Amounts are in Hong Kong dollars. Dates begin with YYYY-MM-DD. An account without credit may have no fields. */
  balanceModel?: {
    balance?: number
    availableCreditLimit?: number | null
    creditLimit?: number | null
    minPayAmount?: number
    paymentDueDate?: string
    lastPaymentDate?: string
  }
}

export type InstallmentAccount = { account: string; overDue?: boolean }

export type ZolvaUserInfo = {
  username?: string
  surnameEn: string
  surnameCn: string
  givenNameEn: string
  givenNameChi: string
  sex: 'M' | 'F'
  email: string
  mobile: string
  customerId: string
  greetingStr: string
  greetingStrEn: string
  /**
   * How the customer is notified of statements. The gateway says S, E or B; after a change it is sms, email or both.
   */
  eStatement: string
  passwordExpired: boolean
  accountDetails: ZolvaAccount[]
  installmentAccountDetails?: InstallmentAccount[]
}
