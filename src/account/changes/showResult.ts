import { CommonActions } from '@react-navigation/native'
import { navigationRef } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'

/** Nothing but the account home stays beneath the result: nobody gets back to a form that was sent. */
export function showResult(result: RouteName) {
  if (!navigationRef.isReady()) return
  navigationRef.dispatch(({ routes }) => {
    const beneath = routes.slice(0, 1).map(({ key, name, params }) => ({ key, name, params }))
    return CommonActions.reset({ index: beneath.length, routes: [...beneath, { name: result }] })
  })
}
