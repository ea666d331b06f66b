import type { SysConfigEntry } from '@/core/content/appUpdate'
import { toAnswer } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import {
  refine,
  numeric,
  strictOptional,
  oneOf,
  optional,
  record,
  validItemsOf,
  text,
  nonBlankText,
} from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { FpsCodeRequest, FpsCodeResult, RepaymentAccountInfo } from './repaymentSlice'

const { zolva, common, validServerConnection } = API_PATHS.mobile

const figures = {
  accountBalance: optional(numeric),
  paymentDueDate: optional(text),
  previousPaymentDate: optional(text),
  defaultRepaymentMethod: optional(text),
}

const account = record<RepaymentAccountInfo>({
  loanAccountNo: nonBlankText,
  // An unreadable number must not become 0: the money would go to another sub-account.
  loanNo: strictOptional(numeric),
  methods: optional(validItemsOf(record({}))),
  revolvingLoan: optional(record({ ...figures, minPayAmount: optional(numeric) })),
  installmentLoan: optional(record({ ...figures, loanAmount: optional(numeric), monthlyInst: optional(numeric) })),
})

const fpsCode = record<FpsCodeResult>({ byte64ImgStr: nonBlankText, timeOut: optional(text) })

/** Accepts only an answer that includes the requested loan. Otherwise the screen would be empty. */
const infoOf = (loanAccountNo: string) =>
  record({ data: refine(validItemsOf(account), rows => rows.some(row => row.loanAccountNo === loanAccountNo)) })

export const RepaymentService = {
  /** Returns the repayment data of this loan. */
  info: (loanAccountNo: string, token: string, options: RequestOptions = {}) =>
    toAnswer(
      HttpService().post(zolva.getRepaymentInfo, { loanAccountNoList: [loanAccountNo], language: 'C' }, options, token),
      infoOf(loanAccountNo),
      'status',
    ),
  /** Returns a QR code for a bank transfer by FPS. */
  fpsCode: (request: FpsCodeRequest, token: string) =>
    toAnswer(HttpService().post(zolva.genFpsQrCodeStr, request, {}, token), fpsCode, 'status'),
  /** Returns the QR code that pays in cash at 7-Eleven. */
  cashCode: (loanAccountNo: string, token: string) =>
    toAnswer(
      HttpService().post(zolva.genQrcode, { loanAccountNo }, {}, token),
      record({ qrCode: nonBlankText }),
      'status',
    ),
  /** Returns the smallest and the largest amount of each method, as settings of the lender. Needs no login. */
  limits: () =>
    toAnswer(
      HttpService().post(fillPath(common.sysConfigWithType, { type: 'REPAYMENT' }), {}, {}, 'false'),
      validItemsOf(record<SysConfigEntry>({ key: text })),
    ),
  /** Checks whether the lender's server is running. Any answer but "ok" counts as a failure. */
  health: () => toAnswer(HttpService().get(validServerConnection, { timeoutInMs: 30_000 }), oneOf('ok'), 'data'),
}
