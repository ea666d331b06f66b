import { call, put } from 'typed-redux-saga'
import { getBiometryDetails, getBiometryDetailsSuccess, setBiometryActive } from '@/app/appSlice'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { onEvery } from '@/core/workflow'
import { i18n } from '@/i18n/translator'
import { biometrics } from '@/platform/biometrics'
import { credentials } from '@/platform/credentials'
import { storage } from '@/platform/storage'

export function* rootBiometrySaga() {
  yield* onEvery(getBiometryDetails, getBiometryDetailsAction)
}

/** The biometric login stays on while the phone knows its owner and the app knows the last login. */
export function* getBiometryDetailsAction() {
  try {
    const type = yield* call(biometrics.sensor)
    if (type) yield* put(getBiometryDetailsSuccess({ available: true, type }))
    const wasOn = (yield* call(storage.get, STORAGES.BIOMETRIC_LOGIN)) === 'TRUE'
    if (type && wasOn && (yield* call(credentials.get))) yield* put(setBiometryActive(true))
    else yield* call(storage.remove, STORAGES.BIOMETRIC_LOGIN)
  } catch {
    navigate(ROUTES.AlertPopUp, { message: i18n.t('common:DATA_ERROR') })
  }
}
