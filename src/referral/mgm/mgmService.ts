import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'

const { mgm } = API_PATHS.mobile

const ask = async <T>(path: string, body: object) => (await HttpService().post<T, 'code'>(path, body)).data

/** The lender's side of the referral programme. Identity cards carry a hyphen before their check character. */
export const MgmService = {
  getReferralCode: (customerId: string) => ask<{ referralCode?: string }>(mgm.getReferralCode, { customerId }),
  validateReferralCode: (referralCode: string, customerId?: string) =>
    ask<{ isValid?: boolean }>(mgm.validateReferralCode, { referralCode, customerId }),
  getLastDisbursedBranch: (referralCode: string) => ask<string>(mgm.getLastDisbursedBranch, { referralCode }),
}
