import { getDrawerStatusFromState, type DrawerContentComponentProps } from '@react-navigation/drawer'
import { findFocusedRoute } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { ROUTES } from '@/core/tables/routes'

export type ExpandedGroups = Readonly<Record<string, boolean>>

/** Their back button leads to the menu again, which should look as it was left. */
const VISITS: (string | undefined)[] = [ROUTES.AppInfoAndPolicy, ROUTES.ContactUs]
const NONE: ExpandedGroups = {}

/**
 * Remembers which groups of the menu are open, until the user moves on. Whatever opens behind the open drawer, such as
 * an alert, closes it.
 */
export function useExpandedGroups(state: DrawerContentComponentProps['state'], closeDrawer: () => void) {
  const [expanded, setExpanded] = useState(NONE)
  const isOpen = getDrawerStatusFromState(state) === 'open'
  const screen = findFocusedRoute(state)
  const shown = useRef({ isOpen, key: screen?.key })

  const hasMovedOn = state.history.length === 1 && !VISITS.includes(screen?.name)
  useEffect(() => {
    if (hasMovedOn) setExpanded(NONE)
  }, [hasMovedOn])

  useEffect(() => {
    if (isOpen && shown.current.isOpen && shown.current.key !== screen?.key) closeDrawer()
    shown.current = { isOpen, key: screen?.key }
  }, [isOpen, screen?.key, closeDrawer])

  const toggle = useCallback(
    (label: string) => setExpanded(groups => ({ ...groups, [label]: !groups[label] })),
    [],
  )
  return { expanded, toggle }
}
