import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import type { PostLoginPromptParams } from '@/account/prompt/promptSaga'
import { navigate } from '@/core/navigation'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'

/** How long the toast about a newly bound device stays. */
const BOUND_TOAST_MS = 7500

/** A login for one of these routes needs no further screen. */
const ACCOUNT_HOME: readonly RouteName[] = [ROUTES.ZolvaHome, ROUTES.Zolva]

/** Returns the screens that open between a login and the account home. */
const getPostLoginScreens = ({
  promptResetPwd,
  nextRoute,
  promptPasskey,
  promptBio,
}: PostLoginPromptParams): RouteName[] => [
  ...(promptResetPwd ? [ROUTES.ZolvaChangePassword] : []),
  ...(nextRoute && !ACCOUNT_HOME.includes(nextRoute) ? [nextRoute] : []),
  ...(promptPasskey ? [ROUTES.PasskeyBinding] : []),
  ...(promptBio ? [ROUTES.BiometricLogin] : []),
]

/**
 * Opens the screens that `params` ask for after a login, such as an offer of a passkey, one after another. Returns true
 * once the last has closed and the account home can show. Later changes of `params` have no effect.
 * Also shows a toast if the login has bound the account to this device.
 */
export function usePostLoginScreens(params: PostLoginPromptParams = {}) {
  const [isDone, setIsDone] = useState(false)
  const steps = useRef(getPostLoginScreens(params))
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
