import { getOpeningScreen } from '@/application/steps/firstStep'
import { navigationRef } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { beginApplication } from '@/shared/flow/beginApplication'
import { resumeApplicationUtils } from './resetResume'

/**
 * Clears the unfinished application on this phone, with all answers in the forms. Then closes all screens, and opens
 * the first screen of a new application above the home screen.
 */
export async function restartApplication() {
  beginApplication()
  await resumeApplicationUtils()
  const routes = [{ name: ROUTES.HomeScreen }, { name: getOpeningScreen(ROUTES.TnC) }]
  navigationRef.resetRoot({ routes: [{ name: 'swa', state: { routes } }] })
}
