import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { anything, oneOf, record } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'

const { effectLoan, requestReleaseSPAccount } = API_PATHS.mobile.zolva

/** Only `resultStatus` says whether the account has been activated. */
const done = record({ resultStatus: oneOf(LoanApplicationConstants.RESULT_STATUS_OK) })

/** The requests that activate and reopen accounts. */
export const HomeService = {
  activate: (loanAccountNo: string, token: string) =>
    toAnswer(HttpService().post(effectLoan, { loanAccountNo }, { commits: true }, token), done, 'data'),
  /** Asks the lender to reopen a suspended account. */
  reopen: (loanAccountNo: string, token: string) =>
    toAnswer(HttpService().post(requestReleaseSPAccount, { loanAccountNo }, { commits: true }, token), anything),
}
