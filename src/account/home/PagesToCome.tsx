import { ComingSoon } from '@/shared/flow/ComingSoon'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'

// What holds the place of these two pages leads push messages on their way already.

export const AccountLandingToCome = () => (
  <LegitimateRoute currentRouteCanLogin>
    <ComingSoon />
  </LegitimateRoute>
)

export const AccountHomeToCome = () => (
  <LegitimateRoute currentRouteCanLogin isSubsequentRoute>
    <ComingSoon />
  </LegitimateRoute>
)
