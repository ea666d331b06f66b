/*
 * Posts the referral requests and has `toAnswer` turn each response into an answer with an
 * outcome, which the saga then acts on.
 */
import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { flag, optional, record, nonBlankText } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'

const { mgm } = API_PATHS.mobile

/** Sends the requests about the referral programme. Each `customerId` is an identity card number such as A123456-3. */
export const MgmService = {
  // Data and code are both optional in the shape, so the caller must handle an answer without a
  // code.
  getReferralCode: (customerId: string, silent?: boolean) =>
    toAnswer(
      HttpService().post(mgm.getReferralCode, { customerId }, { silent }),
      optional(record({ referralCode: optional(nonBlankText) })),
      'code',
    ),
  validateReferralCode: (referralCode: string, customerId?: string) =>
    toAnswer(
      HttpService().post(mgm.validateReferralCode, { referralCode, customerId }),
      optional(record({ isValid: optional(flag) })),
      'code',
    ),
  // The branch isn't optional here, because the saga stores the data of a good answer unchecked.
  getLastDisbursedBranch: (referralCode: string) =>
    toAnswer(HttpService().post(mgm.getLastDisbursedBranch, { referralCode }, { silent: true }), nonBlankText, 'code'),
}
