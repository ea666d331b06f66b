import { updateIAMSmartFlowStatus, updateIAMSmartFormInfo } from '@/application/iamSmart/iAMSmartSlice'
import { isIdvHealthy } from '@/application/idv/idvService'
import { resetEkycAttempt, setSkipIdv } from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import { withOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import { FormFillingEmptySet } from '@/core/tables/iamSmart'

/** Marks the identity check as skipped, and clears the personal data from iAM Smart. Opens no screen. */
export function skipIdentityCheck() {
  store.dispatch(setSkipIdv(true))
  clearIamSmart()
}

/**
 * Clears the results and attempts of the identity check, and the personal data from iAM Smart. If the applicant has
 * skipped the check, also undoes this. They can then choose again between iAM Smart and the identity card.
 */
export function resetIdentityCheck() {
  store.dispatch(setSkipIdv(false))
  store.dispatch(resetEkycAttempt())
  clearIamSmart()
}

function clearIamSmart() {
  store.dispatch(updateIAMSmartFlowStatus(false))
  store.dispatch(updateIAMSmartFormInfo(FormFillingEmptySet))
}

/** Returns whether the lender can check identities at the moment. Shows the loading overlay until the answer comes. */
export const checkIdentityService = () => withOverlay(isIdvHealthy)

/**
 * Returns whether the applicant can use iAM Smart: its app is installed on this phone, and the lender hasn't disabled
 * it. False until `detectIamSmartApp` has found the app.
 */
export function isIamSmartAvailable() {
  const { isAppInstalled, isIAMSmartDisabled } = store.getState().iAMSmart
  return isAppInstalled && !isIAMSmartDisabled
}

/**
 * Shows an alert that identities can't be checked at the moment. Its only button skips the identity check, and then
 * calls `onSkip`, which must close the alert.
 */
export function showIdentityCheckUnavailable(onSkip: () => void) {
  showAlert(
    {
      header: 'common:SERVICE_UPGRADE.TITLE',
      message: 'common:SERVICE_UPGRADE.DESCRIPTION',
      primaryBtnTitle: 'common:SERVICE_UPGRADE.SKIP_BUTTON',
    },
    {
      primaryBtnOnClick() {
        skipIdentityCheck()
        onSkip()
      },
      showCloseIcon: false,
    },
  )
}
