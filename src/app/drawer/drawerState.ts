import { getDrawerStatusFromState, type DrawerContentComponentProps } from '@react-navigation/drawer'
import { findFocusedRoute } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { ROUTES } from '@/core/tables/routes'

export type ExpandedGroups = Readonly<Record<string, boolean>>

/** The Back button of these screens leads to the menu again. */
const SCREENS_BACK_TO_MENU: (string | undefined)[] = [ROUTES.AppInfoAndPolicy, ROUTES.ContactUs]
const NONE: ExpandedGroups = {}

/**
 * Returns the state of the list in the menu:
 * - `expanded[label]`: true if the group with this label is expanded.
 * - `toggle(label)`: expands or collapses this group.
 * - `visitKey`: the `key` to give the list. Each new key makes the list start at its top again.
 *
 * Collapses all groups and changes `visitKey` once the menu is hidden. But on screens from which Back leads to the menu
 * again, and in the drawer's own account area, the list stays as it is.
 */
export function useExpandedGroups(state: DrawerContentComponentProps['state'], isVisible: boolean) {
  const [expanded, setExpanded] = useState(NONE)
  const [visitKey, setVisitKey] = useState(0)
  const hasMovedOn =
    !isVisible && state.history.length === 1 && !SCREENS_BACK_TO_MENU.includes(findFocusedRoute(state)?.name)
  useEffect(() => {
    if (!hasMovedOn) return
    setExpanded(NONE)
    setVisitKey(count => count + 1)
  }, [hasMovedOn])

  const toggle = useCallback((label: string) => setExpanded(groups => ({ ...groups, [label]: !groups[label] })), [])
  return { expanded, toggle, visitKey }
}

type Level = { index?: number; routes: readonly { key?: string; state?: Level }[] }

/**
 * Returns the key of the focused screen, preceded by the keys of the stacks in which it is the first screen. A nested
 * stack may report its screens later than itself. Until then, its own key stands for its first screen.
 */
function keysToFocus(level?: Level, outer: (string | undefined)[] = []): typeof outer {
  if (!level) return outer
  const { routes, index = routes.length - 1 } = level
  const { key, state } = routes[index] ?? {}
  return keysToFocus(state, index > 0 ? [key] : [...outer, key])
}

/** Closes the menu when another screen opens behind it, for example by a link. */
export function useCloseOnNavigation({ state, navigation }: DrawerContentComponentProps) {
  const isOpen = getDrawerStatusFromState(state) === 'open'
  const before = useRef<{ screen?: string; isOpen: boolean }>({ isOpen })
  useEffect(() => {
    // Starts below the two stacks, because a link opens one of them before it opens a screen.
    const keys = keysToFocus(state.routes[state.index]?.state)
    // Back can open a screen and the menu at once. The menu then stays open. It also stays open when an account area
    // has only mounted its first screen.
    if (!keys.includes(before.current.screen) && before.current.isOpen && isOpen) navigation.closeDrawer()
    before.current = { screen: keys.at(-1), isOpen }
  }, [state, isOpen, navigation])
}
