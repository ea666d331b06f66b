import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { goBack, navigationRef, getScreenBelow } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { startOver } from '@/shared/flow/flowReset'
import type { Screen } from '@/ui/stack/ScreenStack'

/** Replaces a home screen until the terms of use are accepted. Leads back to them. */
function BackToTerms() {
  useFocusEffect(useCallback(returnToTerms, []))
  return null
}

/**
 * Opens the terms of use, or the onboarding that follows them. If a link has interrupted the onboarding, it continues,
 * so that the user needn't accept the terms twice.
 */
function returnToTerms() {
  const isOpen = (page: string) =>
    navigationRef.getRootState()?.routes.some(({ state }) => state?.routes.some(({ name }) => name === page))
  const page = isOpen(ROUTES.Onboarding) ? ROUTES.Onboarding : ROUTES.AppUsage
  if (getScreenBelow() === page) goBack()
  else startOver(page)
}

const HOME_SCREENS: readonly string[] = [
  ROUTES.HomeScreen,
  ROUTES.ZolvaLanding,
  ROUTES.ZolvaHomeLanding,
  ROUTES.ZolvaHome,
  ROUTES.AccountActivation,
]

/**
 * Returns `screens` with each home screen replaced by one that leads back to the terms of use. Use it until the user
 * has accepted the terms. Otherwise a user who came by a link could go back to the home screen without accepting them.
 */
export const withTermsFirst = (screens: readonly Screen[]): Screen[] =>
  screens.map(screen => (HOME_SCREENS.includes(screen.name) ? { ...screen, getComponent: () => BackToTerms } : screen))
