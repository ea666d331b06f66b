import { useState, type ReactNode } from 'react'
import { View } from 'react-native'
import { shallowEqual } from 'react-redux'
import { showPasskeyLoginFailure } from '@/account/passkey/popUps'
import { passkeyAssertStartRequest } from '@/account/passkey/passkeySlice'
import { zolvaLogin } from '@/account/zolvaSlice'
import { biometrySelector, promptBiometry } from '@/core/appSlice'
import { FaceLogin } from '@/assets/pictures/FaceLogin'
import { FingerLogin } from '@/assets/pictures/FingerLogin'
import { navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { chooseLoginMethod, chooseLoginIcon, isPasswordLoginNext, loginMethodsSelector } from './loginMethod'

type LoginButtonProps = {
  /** The screen to open after the login. */
  routeAfterLogin?: RouteName
  /** The values of the login screen's fields, for `manual`. */
  username?: string
  password?: string
  /** Called before `manual` logs in. */
  onBeforeSubmitUsernamePassword?: () => void
  /** `auto` logs in with the best method that this device offers. `manual` logs in with `username` and `password`. */
  displayMode?: 'manual' | 'auto'
  /** Shown in place of the button. A press on it always acts like `auto`. */
  displayAsComp?: ReactNode
  /** Called in place of opening the login screen. */
  customLoginPageRoute?: () => void
  /** Called before `auto` logs in. */
  beforeAutoAction?: () => void
  /** No customer is remembered on this device, so `auto` opens the login screen. */
  brandNewStatus?: boolean
}

/**
 * Shows a button that logs the customer in. If the device offers a login by fingerprint, face or passkey, an icon for
 * that is beside it.
 */
export function LoginButton({
  routeAfterLogin,
  username,
  password,
  onBeforeSubmitUsernamePassword,
  displayMode = 'manual',
  displayAsComp,
  customLoginPageRoute = () => navigate(ROUTES.ZolvaLogin, { routeAfterLogin }),
  beforeAutoAction,
  brandNewStatus = false,
}: LoginButtonProps) {
  const style = useStyle()
  const t = useTexts('zolva')
  const [isAuto] = useState(displayMode === 'auto')
  const [attempts, setAttempts] = useState(0)
  const methods = useAppSelector(loginMethodsSelector, shallowEqual)
  const icon = chooseLoginIcon(methods, brandNewStatus)

  const logIn = {
    biometrics: () => store.dispatch(promptBiometry(routeAfterLogin)),
    passkey: () =>
      store.dispatch(passkeyAssertStartRequest({ nextRoute: routeAfterLogin, whenFailed: showPasskeyLoginFailure })),
    password: customLoginPageRoute,
  }
  function logInAutomatically() {
    const attempt = attempts + 1
    setAttempts(attempt)
    beforeAutoAction?.()
    logIn[chooseLoginMethod(methods, attempt, brandNewStatus)]()
  }
  function logInWithPassword() {
    onBeforeSubmitUsernamePassword?.()
    if (username && password) store.dispatch(zolvaLogin({ username, password, nextRoute: routeAfterLogin }))
  }

  if (displayAsComp) {
    return <DebouncedTouchableOpacity onPress={logInAutomatically}>{displayAsComp}</DebouncedTouchableOpacity>
  }
  const autoLabel = t(isPasswordLoginNext(attempts) ? 'other_login' : 'login_now')
  return (
    <View style={style.row}>
      <Button
        label={isAuto ? autoLabel : t('login')}
        onPress={isAuto ? logInAutomatically : logInWithPassword}
        buttonStyle={style.button}
      />
      {icon && (
        <LoginIcon
          label={t(icon === 'biometrics' ? 'biometric:biometric_login' : 'loginWithPasskey')}
          // Without `usedPasskey`, `auto` doesn't use a passkey. Then this icon must start the passkey login itself.
          onPress={isAuto && (icon === 'biometrics' || methods.usedPasskey) ? logInAutomatically : logIn[icon]}
        />
      )}
    </View>
  )
}

function LoginIcon({ label, onPress }: { label: string; onPress: () => void }) {
  const { responsiveSize } = useDimensions()
  const Picture = useAppSelector(biometrySelector).type === 'FaceID' ? FaceLogin : FingerLogin
  return (
    <DebouncedTouchableOpacity aria-label={label} hitSlop={4} onPress={onPress}>
      <Picture width={responsiveSize(44)} />
    </DebouncedTouchableOpacity>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  button: { flex: 1, minWidth: responsiveSize(200) },
}))
