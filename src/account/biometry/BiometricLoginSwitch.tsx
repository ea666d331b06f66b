import { jwtSelector } from '@/account/zolvaSlice'
import { biometrySelector, enableBiometry, removeBiometry } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { goBack, navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { i18n, useTexts } from '@/i18n/translator'
import { Switch } from '@/ui/OnOffSwitch'
import { useThrottledPress } from '@/ui/press/pressHandlers'
import { removeStoredFlags, setStoredFlag } from './biometry'

/**
 * Shows the switch of the biometric login. Before it changes, the customer must confirm it. A logged-out customer first
 * comes to the login screen.
 */
export function BiometricLoginSwitch() {
  const t = useTexts('biometric')
  const { isActive } = useAppSelector(biometrySelector)
  const isLoggedIn = !!useAppSelector(jwtSelector)
  const press = useThrottledPress(() => {
    if (!isActive) store.dispatch(enableBiometry())
    else if (isLoggedIn) askToTurnOff()
    else {
      navigate(ROUTES.Zolva, { screen: ROUTES.ZolvaLogin })
      askAfterLogin().catch(captureErrorWithExtraData)
    }
  })
  return <Switch aria-label={t('biometric_login').trim()} switchOn={isActive} onPress={press} />
}

const askToTurnOff = () =>
  navigate(ROUTES.PopUp, {
    header: i18n.t('drawerMenu:turn_off_biometric_title'),
    message: i18n.t('drawerMenu:are_you_sure'),
    primaryBtnTitle: i18n.t('drawerMenu:turn_off_confirm'),
    primaryBtnOnClick: () => store.dispatch(removeBiometry()),
    primaryBtnCommits: true,
    secondaryBtnTitle: i18n.t('drawerMenu:cancel'),
    secondaryBtnOnClick: goBack,
    showCloseIcon: true,
  })

/** Makes the account home ask after the login whether to switch the biometric login off. */
async function askAfterLogin() {
  await setStoredFlag(STORAGES.PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN)
  await removeStoredFlags(STORAGES.PROMPT_BIOMETRY_AFTER_LOGIN)
}
