import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'

const { mgm } = API_PATHS.mobile

const ask = async <T>(path: string, body: object, silent?: boolean) =>
  (await HttpService().post<T, 'code'>(path, body, { silent })).data

/** The lender's side of the referral programme. Identity cards carry a hyphen before their check character. */
export const MgmService = {
  getReferralCode: (customerId: string, silent?: boolean) =>
    ask<{ referralCode?: string }>(mgm.getReferralCode, { customerId }, silent),
  validateReferralCode: (referralCode: string, customerId?: string) =>
    ask<{ isValid?: boolean }>(mgm.validateReferralCode, { referralCode, customerId }),
  getLastDisbursedBranch: (referralCode: string) => ask<string>(mgm.getLastDisbursedBranch, { referralCode }, true),
}
