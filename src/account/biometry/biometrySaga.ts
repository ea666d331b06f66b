import { call, put, select } from 'typed-redux-saga'
import { jwtSelector } from '@/account/zolvaSlice'
import { showAlert } from '@/core/alerts'
import {
  enableBiometry,
  getBiometryDetails,
  getBiometryDetailsSuccess,
  promptBiometry,
  removeBiometry,
  resetBiometry,
  setBiometryActive,
} from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { trackCurrentScreen, getCurrentRouteName, goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { POPUPS } from '@/core/tables/screens'
import { onEvery } from '@/core/sagaWatchers'
import { STORAGES } from '@/core/tables/storageKeys'
import { i18n } from '@/i18n/translator'
import { biometrics } from '@/platform/biometrics'
import { credentials } from '@/platform/credentials'
import { toast } from '@/ui/feedback/toast'
import { promptBiometryAction } from './biometricLogin'
import {
  clearBiometricLogin,
  getStoredLogin,
  handleBiometryDeactivation,
  isLastLoginByPasskey,
  isStoredFlagSet,
  removeStoredFlags,
  setStoredFlag,
} from './biometry'

/**
 * Handles the redux actions of the biometric login: log in with it, switch it on or off, restore it at the app's start,
 * and remove the stored login.
 */
export function* rootBiometrySaga() {
  yield* onEvery(removeBiometry, removeBiometryAction)
  yield* onEvery(resetBiometry, resetBiometryAction)
  yield* onEvery(getBiometryDetails, getBiometryDetailsAction)
  yield* onEvery(promptBiometry, promptBiometryAction)
  yield* onEvery(enableBiometry, enableBiometryAction)
}

/**
 * Finds out at the app's start whether the phone can recognise a fingerprint or face, and restores the biometric login
 * if it was on. If the phone can't, or has no stored password, the biometric login is stored as off.
 */
export function* getBiometryDetailsAction() {
  try {
    const type = yield* call(biometrics.getSensorType)
    if (type) yield* put(getBiometryDetailsSuccess({ available: true, type }))
    const canRepeat = (yield* call(getStoredLogin)) && !(yield* call(isLastLoginByPasskey))
    if (type && canRepeat && (yield* call(isStoredFlagSet, STORAGES.BIOMETRIC_LOGIN)))
      yield* put(setBiometryActive(true))
    else yield* call(removeStoredFlags, STORAGES.BIOMETRIC_LOGIN)
  } catch (error) {
    // The customer hasn't done anything yet, so no error message is shown.
    captureErrorWithExtraData(error)
  }
}

/** Offers the biometric login to a logged-in customer. All others come to the login screen first. */
function* enableBiometryAction() {
  if (yield* select(jwtSelector)) return offerBiometricLogin()
  const isHere = trackCurrentScreen()
  yield* call(() => setStoredFlag(STORAGES.PROMPT_BIOMETRY_AFTER_LOGIN).catch(captureErrorWithExtraData))
  yield* call(removeStoredFlags, STORAGES.PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN)
  if (isHere()) navigate(ROUTES.Zolva, { screen: ROUTES.ZolvaLogin })
}

const offerBiometricLogin = () =>
  showAlert(
    {
      message: 'biometric:biometric_not_setup',
      primaryBtnTitle: 'biometric:yes',
      secondaryBtnTitle: 'biometric:biometry_not_now',
    },
    {
      primaryBtnOnClick() {
        goBack()
        navigate(ROUTES.BiometricLogin)
      },
      secondaryBtnOnClick: goBack,
    },
  )

/**
 * Switches the biometric login off if `sensorAvailabilityCheck` allows it, and closes the popup that asked about it.
 */
function* removeBiometryAction() {
  try {
    const isOff = yield* sensorAvailabilityCheck()
    if (POPUPS.includes(getCurrentRouteName() ?? '')) goBack()
    if (isOff) toast.show(i18n.t('biometric:confirm_disabled'))
    yield* call(
      removeStoredFlags,
      STORAGES.PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN,
      STORAGES.PROMPT_BIOMETRY_AFTER_LOGIN,
    )
  } catch {
    tellOfFailure()
  }
}

/**
 * Switches the biometric login off if the phone recognises its owner or has no sensor. Returns whether it was switched
 * off.
 */
function* sensorAvailabilityCheck() {
  const prompt = { message: i18n.t('biometric:confirm_biometry'), cancel: i18n.t('drawerMenu:cancel') }
  const isAllowed = !(yield* call(biometrics.getSensorType)) || (yield* call(biometrics.authenticate, prompt))
  if (isAllowed) yield* handleBiometryDeactivation()
  return isAllowed
}

/**
 * Removes the stored login, so that another customer can log in. It needs no fingerprint, because the new customer
 * couldn't give the last one's.
 */
function* resetBiometryAction() {
  try {
    yield* put(setBiometryActive(false))
    // If the phone can't remove the login, the next step still ensures that no fingerprint opens it.
    yield* call(() => credentials.remove().catch(captureErrorWithExtraData))
    yield* clearBiometricLogin()
  } catch {
    tellOfFailure()
  }
}

const tellOfFailure = () => showAlert({ message: 'common:DATA_ERROR' })
