import { answerTo } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { oneOf, optional, record, text, type Held } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import type { TransferRequest } from './transferReducers'

const receipt = record({ actualTransferDate: optional(text), refNum: optional(text) })
export type TransferReceipt = Held<typeof receipt>

/** The code alone says whether the money is on its way. A receipt with gaps doesn't make a failed transfer of it. */
const transfer = record({
  resultStatus: oneOf(LoanApplicationConstants.RESULT_STATUS_OK),
  transferResult: optional(receipt),
})

export const TransferService = {
  submit: ({ accountNumber, drawAmount }: TransferRequest, token: string) =>
    answerTo(
      HttpService().post(API_PATHS.mobile.zolva.fundTransfer, { accountNumber, drawAmount }, { commits: true }, token),
      transfer,
      'data',
    ),
}
