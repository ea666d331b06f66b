import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { ROUTES } from '@/core/tables/routes'
import { startOver } from '@/shared/flow/flowReset'
import type { Screen } from '@/ui/stack/ScreenStack'

/** Stands where a home page will be, until the terms of use were accepted. */
function BackToTerms() {
  useFocusEffect(useCallback(() => startOver(ROUTES.AppUsage), []))
  return null
}

const HOMES: readonly string[] = [
  ROUTES.HomeScreen,
  ROUTES.ZolvaLanding,
  ROUTES.ZolvaHomeLanding,
  ROUTES.ZolvaHome,
  ROUTES.AccountActivation,
]

/** A link may open its screen first. The way from there leads through the terms of use, not past them. */
export const throughTerms = (screens: readonly Screen[]): Screen[] =>
  screens.map(screen => (HOMES.includes(screen.name) ? { ...screen, getComponent: () => BackToTerms } : screen))
