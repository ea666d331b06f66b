import { useEffect, useState } from 'react'
import { getBiometryDetails, changeAppUsage } from '@/core/appSlice'
import { passkeyConfigInit } from '@/account/passkey/passkeySlice'
import { getEyeAmountShow } from '@/account/zolvaSlice'
import { detectIamSmartApp } from '@/application/iamSmart/detectIamSmartApp'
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
import { runWhenOnline } from '@/platform/networkSearch'
import { isConnected } from '@/platform/reachability'
import { storage } from '@/platform/storage'
import { setReferralCode } from '@/core/mgmSlice'

let hasStarted = false
let isFirstRunKnown = false
let firstRun = Promise.resolve()

/**
 * Starts what must run before the first frame. Restores the language and the referral code, reads whether the terms of
 * use were accepted, and checks for changed fingerprints. Further calls do nothing.
 */
export function startBeforeFirstFrame() {
  if (hasStarted) return
  hasStarted = true
  watchFingerprints()
  void restoreLanguage()
  firstRun = restoreFirstRun().then(() => void (isFirstRunKnown = true))
}

/**
 * Returns true once the app knows whether the terms of use were accepted. Show no screen until then, because the first
 * screen depends on the terms.
 */
export function useIsFirstRunKnown() {
  const [isKnown, setKnown] = useState(isFirstRunKnown)
  useEffect(() => {
    startBeforeFirstFrame()
    void firstRun.then(() => setKnown(true))
  }, [])
  return isKnown
}

/**
 * Asks the lender whether iAM Smart, passkeys and resuming an application are available. Without an answer the app
 * doesn't offer them. Also restores the biometric login, if the phone still supports it.
 */
function requestFeatures() {
  store.dispatch(IAMSmartDisabledStatus())
  store.dispatch(getBiometryDetails())
  store.dispatch(passkeyConfigInit({}))
  store.dispatch(getResumeExpiryDays())
}

/**
 * Starts what the first frame doesn't need: asks the lender which features are available, restores the biometric login,
 * looks for the iAM Smart app, and opens the cache of the lender's content. If the phone is offline, repeats the
 * requests of the start once it is online.
 */
export function startDeferredServices() {
  requestFeatures()
  void detectIamSmartApp()
  void openCache()
  void repeatWhenOnline()
}

/**
 * Starts to load the lender's lists for the forms, and checks for new texts and banners. If the app must be updated,
 * shows an alert, and may load nothing. Also reads whether the customer has hidden amounts.
 */
export function loadContent() {
  store.dispatch(initialCmsData())
  store.dispatch(getEyeAmountShow())
}

/**
 * Repeats the requests of the start, and closes the alerts about failed requests. Call it when the phone is online
 * again, or when maintenance has ended.
 */
export function repeatStartRequests() {
  closeFailureAlerts()
  requestFeatures()
  store.dispatch(getLanguageJson())
  store.dispatch(getMediaJson())
  loadContent()
}

async function repeatWhenOnline() {
  if ((await isConnected()) === false) runWhenOnline(repeatStartRequests)
}

/**
 * Makes the customer set up the biometric login again if the phone's fingerprints have changed. One of them may be
 * another person's.
 */
function watchFingerprints() {
  hasFingerPrintChanged(captureErrorWithExtraData, async changed => {
    if (!changed) return
    try {
      if ((await storage.get(STORAGES.BIOMETRIC_LOGIN)) === 'TRUE') await storage.set(STORAGES.RESET_BIOMETRY, 'TRUE')
    } catch (error) {
      captureErrorWithExtraData(error)
      // The phone reports the change only once, and it can't be stored. Without the key, no fingerprint opens the
      // account.
      await biometrics.removeKey().catch(captureErrorWithExtraData)
    }
  })
}

/** Sets the language at every start, even if none is stored: that also loads all that depends on the language. */
async function restoreLanguage() {
  const stored = await storage.get(STORAGES.STORAGE_LANGUAGE).catch(() => null)
  const isKnown = stored === EN_LANG || stored === TC_LANG
  store.dispatch(changeLanguage(isKnown ? stored : store.getState().language.lang))
}

async function restoreFirstRun() {
  const [hasAcceptedTerms, referralCode] = await Promise.all(
    [STORAGES.STORAGE_FIRST_TIME_LOAD_TNC, STORAGES.STL_CRN].map(key => storage.get(key).catch(() => null)),
  )
  store.dispatch(changeAppUsage(hasAcceptedTerms === 'TRUE'))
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
