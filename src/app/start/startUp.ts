import { useEffect, useState } from 'react'
import { getBiometryDetails, changeAppUsage } from '@/core/appSlice'
import { passkeyConfigInit } from '@/account/passkey/passkeySlice'
import { getEyeAmountShow } from '@/account/zolvaSlice'
import { findIamSmart } from '@/application/iamSmart/findIamSmart'
import { IAMSmartDisabledStatus } from '@/application/iamSmart/iAMSmartSlice'
import { getResumeExpiryDays } from '@/application/resume/resumeApplicationSlice'
import { getLanguageJson, getMediaJson, initialCmsData } from '@/core/content/cmsSlice'
import { SQLiteService } from '@/core/content/sqliteService'
import { captureErrorWithExtraData, closeFailureAlerts } from '@/core/gateway/httpService'
import { changeLanguage } from '@/core/language/languageSlice'
import { store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { EN_LANG, TC_LANG } from '@/i18n/translator'
import { biometrics } from '@/platform/biometrics'
import { hasFingerPrintChanged } from '@/platform/fingerprints'
import { isConnected, onConnectionChange } from '@/platform/reachability'
import { storage } from '@/platform/storage'
import { setReferralCode } from '@/core/mgmSlice'

let hasBegun = false
let isFirstRunKnown = false
let firstRun = Promise.resolve()

/**
 * What starts before the first frame. Each answer arrives when it is there, and nothing waits for it but the screens:
 * they begin once it is known whether this is the first run.
 */
export function beginStart() {
  if (hasBegun) return
  hasBegun = true
  watchFingerprints()
  void restoreLanguage()
  firstRun = restoreFirstRun().then(() => void (isFirstRunKnown = true))
}

/** In a browser it is known before anything is drawn, so that all of the first screen can be drawn at once. */
export function useFirstRunKnown() {
  const [isKnown, setKnown] = useState(isFirstRunKnown)
  useEffect(() => {
    beginStart()
    void firstRun.then(() => setKnown(true))
  }, [])
  return isKnown
}

/** The lender decides on iAM Smart, passkeys and resuming. Without an answer the app goes without them. */
function findWhatIsOffered() {
  store.dispatch(IAMSmartDisabledStatus())
  store.dispatch(getBiometryDetails())
  store.dispatch(passkeyConfigInit({}))
  store.dispatch(getResumeExpiryDays())
}

/** What starts behind the first frame. */
export function continueStart() {
  findWhatIsOffered()
  void findIamSmart()
  void openCache()
  void awaitNetwork()
}

/** Loads what the home screen and the forms live on. */
export function loadContent() {
  store.dispatch(initialCmsData())
  store.dispatch(getEyeAmountShow())
}

/** Makes up for what the start asked in vain. */
export function startAnew() {
  closeFailureAlerts()
  findWhatIsOffered()
  store.dispatch(getLanguageJson())
  store.dispatch(getMediaJson())
  loadContent()
}

async function awaitNetwork() {
  if ((await isConnected()) !== false) return
  const stop = onConnectionChange(isBack => {
    if (!isBack) return
    stop()
    startAnew()
  })
}

/** Somebody else's finger may have been added since: the biometric login must be set up anew. */
function watchFingerprints() {
  hasFingerPrintChanged(captureErrorWithExtraData, async changed => {
    if (!changed) return
    try {
      if ((await storage.get(STORAGES.BIOMETRIC_LOGIN)) === 'TRUE') await storage.set(STORAGES.RESET_BIOMETRY, 'TRUE')
    } catch (error) {
      captureErrorWithExtraData(error)
      // The phone tells of it once, and can't note it. Without the key no finger opens the account.
      await biometrics.removeKey().catch(captureErrorWithExtraData)
    }
  })
}

/** The switch runs at every start: it also loads what depends on the language. */
async function restoreLanguage() {
  const stored = await storage.get(STORAGES.STORAGE_LANGUAGE).catch(() => null)
  const isKnown = stored === EN_LANG || stored === TC_LANG
  store.dispatch(changeLanguage(isKnown ? stored : store.getState().language.lang))
}

async function restoreFirstRun() {
  const [hasBegun, referralCode] = await Promise.all(
    [STORAGES.STORAGE_FIRST_TIME_LOAD_TNC, STORAGES.STL_CRN].map(key => storage.get(key).catch(() => null)),
  )
  store.dispatch(changeAppUsage(hasBegun === 'TRUE'))
  if (referralCode) store.dispatch(setReferralCode({ referralCode, isSTL: true }))
}

async function openCache() {
  try {
    const { getDBConnection, initializeDatabases } = SQLiteService()
    await initializeDatabases(await getDBConnection())
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}
