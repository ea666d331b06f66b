import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import type { PostLoginPromptParams } from '@/account/prompt/promptSaga'
import { navigate } from '@/core/navigation'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'

const BOUND_TOAST_MS = 7500

/** The routes of the account home itself. A login for one of them needs no further screen. */
const HERE: readonly RouteName[] = [ROUTES.ZolvaHome, ROUTES.Zolva]

/** Returns the screens to open after a login, before the account home is shown. */
const stepsOf = ({ promptResetPwd, nextRoute, promptPasskey, promptBio }: PostLoginPromptParams): RouteName[] => [
  ...(promptResetPwd ? [ROUTES.ZolvaChangePassword] : []),
  ...(nextRoute && !HERE.includes(nextRoute) ? [nextRoute] : []),
  ...(promptPasskey ? [ROUTES.PasskeyBinding] : []),
  ...(promptBio ? [ROUTES.BiometricLogin] : []),
]

/**
 * Opens the screens that follow a login: one whenever the account home gets the focus. Returns whether all have been
 * open.
 */
export function usePostLoginSteps(params: PostLoginPromptParams = {}) {
  const [isDone, setIsDone] = useState(false)
  const steps = useRef(stepsOf(params))
  const isNewDevice = useRef(params.deviceBound)
  useFocusEffect(
    useCallback(() => {
      if (isNewDevice.current) {
        isNewDevice.current = false
        toast.show(i18n.t('notification:device_bound_popup.description'), { duration: BOUND_TOAST_MS })
      }
      const next = steps.current.shift()
      if (next) navigate(next)
      else setIsDone(true)
    }, []),
  )
  return isDone
}
