import { ROUTES } from '@/core/tables/routes'
import { ComingSoon } from '@/shared/flow/ComingSoon'
import { startOver } from '@/shared/flow/flowReset'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'

// What holds the place of these two pages leads push messages on their way already.

/** After a link into the account area this page itself counts as home. */
const leaveAccount = () => startOver(ROUTES.HomeScreen)

export const AccountLandingToCome = () => (
  <LegitimateRoute currentRouteCanLogin>
    <ComingSoon goHome={leaveAccount} />
  </LegitimateRoute>
)

export const AccountHomeToCome = () => (
  <LegitimateRoute currentRouteCanLogin isSubsequentRoute>
    <ComingSoon goHome={leaveAccount} />
  </LegitimateRoute>
)
