import { useEffect } from 'react'
import { isSuspended } from '@/account/activeAccount/suspended'
import { activeAccountSelector } from '@/account/zolvaSlice'
import { popTo } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { ReopenSuspendedAccount } from './ReopenSuspendedAccount'

/**
 * Shows the notice about a suspended account as a screen of its own, for links. If the account isn't suspended, the
 * account home opens instead.
 */
export function ReopenAccountScreen() {
  const suspended = isSuspended(useAppSelector(activeAccountSelector))
  useEffect(() => {
    if (!suspended) popTo(ROUTES.ZolvaHome)
  }, [suspended])
  return (
    <ScrollContainer paddingForTablet>
      <ReopenSuspendedAccount />
    </ScrollContainer>
  )
}
