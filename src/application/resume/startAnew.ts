import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { beginApplication } from '@/shared/flow/beginApplication'
import { resumeApplicationUtils } from './resetResume'

/** Nothing is left of the unfinished application, and the first step of a new one opens over the home screen. */
export async function startAnew() {
  beginApplication()
  await resumeApplicationUtils()
  const firstStep = store.getState().zolva.isLogin ? ROUTES.ZolvaMobileVerificationInfo : ROUTES.TnC
  const routes = [{ name: ROUTES.HomeScreen }, { name: firstStep }]
  navigationRef.resetRoot({ routes: [{ name: 'swa', state: { routes } }] })
}
