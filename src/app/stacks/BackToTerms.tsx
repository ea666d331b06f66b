import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { goBack, navigationRef, screenBeneath } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { startOver } from '@/shared/flow/flowReset'
import type { Screen } from '@/ui/stack/ScreenStack'

/** Stands where a home page will be, until the terms of use were accepted. */
function BackToTerms() {
  useFocusEffect(useCallback(leadBack, []))
  return null
}

/** A link may have come in the middle of the terms, or of the tour after them. That goes on, and nobody agrees twice. */
function leadBack() {
  const isOpen = (page: string) =>
    navigationRef.getRootState()?.routes.some(({ state }) => state?.routes.some(({ name }) => name === page))
  const page = isOpen(ROUTES.Onboarding) ? ROUTES.Onboarding : ROUTES.AppUsage
  if (screenBeneath() === page) goBack()
  else startOver(page)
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
