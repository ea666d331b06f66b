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

type Level = { index?: number; routes: readonly { key?: string; state?: Level }[] }

/**
 * The screen in front, after those whose first page it is: an account area tells of its pages only once something has opened
 * over the first.
 */
function wayToFocus(level?: Level, outer: (string | undefined)[] = []): typeof outer {
  if (!level) return outer
  const { routes, index = routes.length - 1 } = level
  const { key, state } = routes[index] ?? {}
  return wayToFocus(state, index > 0 ? [key] : [...outer, key])
}

/** What opens while the menu is open would open behind it, where nobody sees it: the menu makes way. */
export function useWayForOthers({ state, navigation }: DrawerContentComponentProps) {
  const isOpen = getDrawerStatusFromState(state) === 'open'
  const before = useRef<{ screen?: string; isOpen: boolean }>({ isOpen })
  useEffect(() => {
    // Beneath the two stacks: a link leads into one of them before it leads to a page.
    const way = wayToFocus(state.routes[state.index]?.state)
    // A way back to the menu opens both at once. And an account area that draws its first page is the same screen.
    if (!way.includes(before.current.screen) && before.current.isOpen && isOpen) navigation.closeDrawer()
    before.current = { screen: way.at(-1), isOpen }
  }, [state, isOpen, navigation])
}
