import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

/** After a friend's link the application begins with the friend's code, else with the mobile number. */
export const firstStep = () => (store.getState().mgm.fromDeepLink ? ROUTES.MGMReferral : ROUTES.MobileVerificationInfo)
