/*
 * Tells a logged-in customer what is due and makes QR codes to pay it. Both routes build the
 * customer's loans afresh with `listRepaymentAccounts`, so they agree on account and loan numbers.
 * Only the QR code route changes state: it notes in `lender.fpsCodes` when each code was made, to
 * enforce a daily maximum. All times come from the lender's clock, which may differ from the real
 * one.
 */
import { Type } from '@sinclair/typebox'
import type { FpsCodeResult, RepaymentAccountInfo, RepaymentInfo } from '@/account/repayment/repaymentSlice'
import { getAmountLimits } from '@/account/repayment/amountLimits'
import type { InstallmentAccount, ZolvaAccount } from '@/core/records/accountHolder'
import { requireLogin } from './sessions'
import { formatDay } from './content/time'
import type { Person } from './content/people'
import { createQrCodeImage } from './drawing/qrCode'
import { getFpsQrText } from './drawing/fpsQrText'
import { successReply, type Gateway, jsonRequest, refusalReply } from './apiFormat'

/**
 * In milliseconds. Instalment loans get dates relative to now: an overdue one was due 20 days ago
 * and last paid 50 days ago, any other is due in 10 days and was last paid 20 days ago.
 */
const DAY = 86_400_000
const CODE_LIFETIME_MS = 30 * 60_000
const MAX_CODES_PER_DAY = 20

const loanAccountNo = Type.String({ pattern: String.raw`^\d{11}$` })

/** Adds the routes for the amounts due, and for QR codes to pay them by FPS, Hong Kong's instant transfers. */
export function addRepaymentRoutes(gateway: Gateway) {
  // The accounts come from the logged-in person and are then filtered by the requested number. The
  // number of another customer's account therefore gives an empty list, not an error.
  gateway.post(
    '/ovfmobilegateway/api/loanRepayment/getRepaymentInfo',
    {
      schema: jsonRequest({
        loanAccountNoList: Type.Array(loanAccountNo, { minItems: 1, maxItems: 1 }),
        language: Type.Literal('C'),
      }),
      preHandler: requireLogin,
    },
    ({ lender, person, body }) =>
      successReply<RepaymentInfo>({
        data: listRepaymentAccounts(person, lender.now()).filter(({ loanAccountNo }) =>
          body.loanAccountNoList.includes(loanAccountNo),
        ),
      }),
  )

  gateway.post(
    '/ovfmobilegateway/api/loanRepayment/genFpsQrcodeStr',
    {
      schema: jsonRequest({ loanAcctNo: loanAccountNo, payAmt: Type.Number(), loanNo: Type.Integer({ minimum: 0 }) }),
      preHandler: requireLogin,
    },
    ({ lender, person, body: { loanAcctNo, payAmt, loanNo } }) => {
      const now = lender.now()
      // Both numbers must match: revolving loans have loan number 0 and instalment loans 1.
      const loan = listRepaymentAccounts(person, now).find(
        one => one.loanAccountNo === loanAcctNo && one.loanNo === loanNo,
      )
      const { min, max } = getAmountLimits(lender.settings.sysconfig.REPAYMENT, 'FPS')
      // The limits themselves are allowed. This check comes before the count, so a refused amount
      // doesn't use up one of the day's codes.
      if (!loan || payAmt < min || payAmt > max) return refusalReply(400, 'INVALID_REPAYMENT')

      // Times of earlier days are dropped here and the shortened list is stored below, so an
      // account never keeps more than 20 entries. With 20 codes made today the next request is
      // refused, and the count starts again when `formatDay` gives a new day.
      const today = (lender.fpsCodes.get(loanAcctNo) ?? []).filter(made => formatDay(made) === formatDay(now))
      if (today.length >= MAX_CODES_PER_DAY) return refusalReply(400, 'REPAYMENT_FPS_MAX_ALLOWED_COUNT_ERROR')
      lender.fpsCodes.set(loanAcctNo, [...today, now])
      // The loan number is padded to two digits: account 12345678901 with loan number 1 becomes
      // `12345678901-01`.
      return successReply<FpsCodeResult>({
        byte64ImgStr: createQrCodeImage(getFpsQrText(`${loanAcctNo}-${String(loanNo).padStart(2, '0')}`, payAmt)),
        timeOut: new Date(now + CODE_LIFETIME_MS).toISOString(),
      })
    },
  )
}

const listRepaymentAccounts = ({ accounts, installments }: Person, now: number) => [
  ...accounts.map(toRevolvingLoan),
  ...installments.map(loan => toInstalmentLoan(loan, now)),
]

/**
 * An account without a `balanceModel` is still listed, with its balance and dates undefined,
 * because the default is an empty object.
 */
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

/** Instalment loans can't be paid at Circle K. */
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
    paymentDueDate: formatDay(now + (overDue ? -20 : 10) * DAY),
    previousPaymentDate: formatDay(now - (overDue ? 50 : 20) * DAY),
    defaultRepaymentMethod: 'CA',
  },
})
