import { getDrawerStatusFromState, type DrawerContentComponentProps } from '@react-navigation/drawer'
import { findFocusedRoute } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { ROUTES } from '@/core/tables/routes'

export type ExpandedGroups = Readonly<Record<string, boolean>>

/** Their back button leads to the menu again, which should look as it was left. */
const VISITS: (string | undefined)[] = [ROUTES.AppInfoAndPolicy, ROUTES.ContactUs]
const NONE: ExpandedGroups = {}

const isPopUp = (name = '') => name.endsWith('PopUp')

/** Remembers which groups of the menu are open, until the user moves on. */
export function useExpandedGroups(state: DrawerContentComponentProps['state']) {
  const [expanded, setExpanded] = useState(NONE)
  const hasMovedOn = state.history.length === 1 && !VISITS.includes(findFocusedRoute(state)?.name)
  useEffect(() => {
    if (hasMovedOn) setExpanded(NONE)
  }, [hasMovedOn])

  const toggle = useCallback((label: string) => setExpanded(groups => ({ ...groups, [label]: !groups[label] })), [])
  return { expanded, toggle }
}

/** Popups open behind the drawer, where nobody would see them: it makes way. */
export function useWayForPopUps({ state, navigation }: DrawerContentComponentProps) {
  const isInTheWay = getDrawerStatusFromState(state) === 'open' && isPopUp(findFocusedRoute(state)?.name)
  useEffect(() => {
    if (isInTheWay) navigation.closeDrawer()
  }, [isInTheWay, navigation])
}
