import { getDrawerStatusFromState, type DrawerContentComponentProps } from '@react-navigation/drawer'
import { findFocusedRoute } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { ROUTES } from '@/core/tables/routes'

export type ExpandedGroups = Readonly<Record<string, boolean>>

/** Their back button leads to the menu again, which should look as it was left. */
const VISITS: (string | undefined)[] = [ROUTES.AppInfoAndPolicy, ROUTES.ContactUs]
const NONE: ExpandedGroups = {}

/**
 * Remembers which groups of the menu are open, until the user has moved on and the menu is gone. The next `visit` then
 * begins at its top.
 */
export function useExpandedGroups(state: DrawerContentComponentProps['state'], isVisible: boolean) {
  const [expanded, setExpanded] = useState(NONE)
  const [visit, setVisit] = useState(0)
  const hasMovedOn = !isVisible && state.history.length === 1 && !VISITS.includes(findFocusedRoute(state)?.name)
  useEffect(() => {
    if (!hasMovedOn) return
    setExpanded(NONE)
    setVisit(count => count + 1)
  }, [hasMovedOn])

  const toggle = useCallback((label: string) => setExpanded(groups => ({ ...groups, [label]: !groups[label] })), [])
  return { expanded, toggle, visit }
}

/** What opens while the menu is open would open behind it, where nobody sees it: the menu makes way. */
export function useWayForOthers({ state, navigation }: DrawerContentComponentProps) {
  const screen = findFocusedRoute(state)?.key
  const isOpen = getDrawerStatusFromState(state) === 'open'
  const before = useRef({ screen, isOpen })
  useEffect(() => {
    // A way back to the menu opens both at once.
    if (before.current.screen !== screen && before.current.isOpen && isOpen) navigation.closeDrawer()
    before.current = { screen, isOpen }
  }, [screen, isOpen, navigation])
}
