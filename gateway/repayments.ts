import { Type } from '@sinclair/typebox'
import type { FpsCodeResult, RepaymentAccountInfo, RepaymentInfo } from '@/account/repayment/repaymentSlice'
import { limitsOf } from '@/account/repayment/limits'
import type { InstallmentAccount, ZolvaAccount } from '@/core/records/accountHolder'
import { loggedIn } from './accounts'
import { dayOf } from './content/time'
import type { Person } from './content/people'
import { drawPaymentCode } from './drawing/paymentCode'
import { fpsText } from './drawing/fpsText'
import { good, type Gateway, jsonCall, refused } from './kit'

const DAY = 86_400_000
const VALID_FOR = 30 * 60_000
const MOST_CODES_A_DAY = 20

const loanAccountNo = Type.String({ pattern: String.raw`^\d{11}$` })

/** What is owed, and codes to pay it with. */
export function repaymentCalls(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/loanRepayment/getRepaymentInfo',
    {
      schema: jsonCall({
        loanAccountNoList: Type.Array(loanAccountNo, { minItems: 1, maxItems: 1 }),
        language: Type.Literal('C'),
      }),
      preHandler: loggedIn,
    },
    ({ lender, person, body }) =>
      good<RepaymentInfo>({
        data: owedBy(person, lender.now()).filter(({ loanAccountNo }) =>
          body.loanAccountNoList.includes(loanAccountNo),
        ),
      }),
  )

  gateway.post(
    '/ovfmobilegateway/api/loanRepayment/genFpsQrcodeStr',
    {
      schema: jsonCall({ loanAcctNo: loanAccountNo, payAmt: Type.Number(), loanNo: Type.Integer({ minimum: 0 }) }),
      preHandler: loggedIn,
    },
    ({ lender, person, body: { loanAcctNo, payAmt, loanNo } }) => {
      const now = lender.now()
      const loan = owedBy(person, now).find(one => one.loanAccountNo === loanAcctNo && one.loanNo === loanNo)
      const { min, max } = limitsOf(lender.settings.sysconfig.REPAYMENT, 'FPS')
      if (!loan || payAmt < min || payAmt > max) return refused(400, 'INVALID_REPAYMENT')

      const today = (lender.fpsCodes.get(loanAcctNo) ?? []).filter(made => dayOf(made) === dayOf(now))
      if (today.length >= MOST_CODES_A_DAY) return refused(400, 'REPAYMENT_FPS_MAX_ALLOWED_COUNT_ERROR')
      lender.fpsCodes.set(loanAcctNo, [...today, now])
      return good<FpsCodeResult>({
        byte64ImgStr: drawPaymentCode(fpsText(`${loanAcctNo}-${String(loanNo).padStart(2, '0')}`, payAmt)),
        timeOut: new Date(now + VALID_FOR).toISOString(),
      })
    },
  )
}

const owedBy = ({ accounts, installments }: Person, now: number) => [
  ...accounts.map(toRevolvingLoan),
  ...installments.map(loan => toInstalmentLoan(loan, now)),
]

const toRevolvingLoan = ({
  account,
  accountStatus,
  repaymentMethod,
  balanceModel = {},
}: ZolvaAccount): RepaymentAccountInfo => ({
  loanAccountNo: account,
  loanNo: 0,
  accountStatus,
  revolvingLoanFlag: true,
  methods: [{ type: 'FPS', isDefault: true }, { type: 'SEVEN_ELEVEN' }, { type: 'CIRCLE_K' }],
  revolvingLoan: {
    accountBalance: balanceModel.balance,
    minPayAmount: balanceModel.minPayAmount,
    paymentDueDate: balanceModel.paymentDueDate,
    previousPaymentDate: balanceModel.lastPaymentDate,
    defaultRepaymentMethod: repaymentMethod,
  },
})

/** Shops with a barcode reader take revolving loans only. */
const toInstalmentLoan = ({ account, overDue }: InstallmentAccount, now: number): RepaymentAccountInfo => ({
  loanAccountNo: account,
  loanNo: 1,
  accountStatus: overDue ? 'OVERDUE' : 'NORMAL',
  revolvingLoanFlag: false,
  methods: [{ type: 'FPS' }, { type: 'SEVEN_ELEVEN', isDefault: true }],
  installmentLoan: {
    accountBalance: overDue ? 5560 : 0,
    loanAmount: 60_000,
    monthlyInst: 2780,
    paymentDueDate: dayOf(now + (overDue ? -20 : 10) * DAY),
    previousPaymentDate: dayOf(now - (overDue ? 50 : 20) * DAY),
    defaultRepaymentMethod: 'CA',
  },
})
