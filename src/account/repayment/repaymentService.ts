import type { SysConfigEntry } from '@/core/content/appUpdate'
import { answerTo } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { also, figure, ifGiven, oneOf, optional, record, rowsOf, text, words } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { FpsCodeRequest, FpsCodeResult, RepaymentAccountInfo } from './repaymentSlice'

const { zolva, common, validServerConnection } = API_PATHS.mobile

const figures = {
  accountBalance: optional(figure),
  paymentDueDate: optional(text),
  previousPaymentDate: optional(text),
  defaultRepaymentMethod: optional(text),
}

const account = record<RepaymentAccountInfo>({
  loanAccountNo: words,
  // One that can't be read must not become 0: the money would reach another part of the loan.
  loanNo: ifGiven(figure),
  methods: optional(rowsOf(record({}))),
  revolvingLoan: optional(record({ ...figures, minPayAmount: optional(figure) })),
  installmentLoan: optional(record({ ...figures, loanAmount: optional(figure), monthlyInst: optional(figure) })),
})

const fpsCode = record<FpsCodeResult>({ byte64ImgStr: words, timeOut: optional(text) })

/** Without the loan that was asked for there would be nothing to repay, and a page full of nothing. */
const infoOf = (loanAccountNo: string) =>
  record({ data: also(rowsOf(account), rows => rows.some(row => row.loanAccountNo === loanAccountNo)) })

export const RepaymentService = {
  info: (loanAccountNo: string, token: string, options: RequestOptions = {}) =>
    answerTo(
      HttpService().post(zolva.getRepaymentInfo, { loanAccountNoList: [loanAccountNo], language: 'C' }, options, token),
      infoOf(loanAccountNo),
      'status',
    ),
  fpsCode: (request: FpsCodeRequest, token: string) =>
    answerTo(HttpService().post(zolva.genFpsQrCodeStr, request, {}, token), fpsCode, 'status'),
  cashCode: (loanAccountNo: string, token: string) =>
    answerTo(HttpService().post(zolva.genQrcode, { loanAccountNo }, {}, token), record({ qrCode: words }), 'status'),
  /** The least and the most that a code may carry. Anybody may ask. */
  limits: () =>
    answerTo(
      HttpService().post(fillPath(common.sysConfigWithType, { type: 'REPAYMENT' }), {}, {}, 'false'),
      rowsOf(record<SysConfigEntry>({ key: text })),
    ),
  /** Whether the lender is there to take the payment. */
  health: () => answerTo(HttpService().get(validServerConnection, { timeoutInMs: 30_000 }), oneOf('ok'), 'data'),
}
