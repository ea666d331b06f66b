import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

/** A friend's code comes before the applicant's number. */
export const firstStep = () => (store.getState().mgm.fromDeepLink ? ROUTES.MGMReferral : ROUTES.MobileVerificationInfo)
