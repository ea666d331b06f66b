import { getAvailablePromoCode } from '@/application/idvSlice'
import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { forget } from '@/shared/flow/forget'
import { resumeApplicationUtils } from './resetResume'

/** Nothing is left of the unfinished application, and the first step of a new one opens over the home screen. */
export async function startAnew() {
  forget('anew')
  await resumeApplicationUtils()
  store.dispatch(getAvailablePromoCode())
  const firstStep = store.getState().zolva.isLogin ? ROUTES.ZolvaMobileVerificationInfo : ROUTES.TnC
  const routes = [{ name: ROUTES.HomeScreen }, { name: firstStep }]
  navigationRef.resetRoot({ routes: [{ name: 'swa', state: { routes } }] })
}
