import { updateIAMSmartFlowStatus, updateIAMSmartFormInfo } from '@/application/iamSmart/iAMSmartSlice'
import { isIdvHealthy } from '@/application/idv/idvService'
import { resetEkycAttempt, setSkipIdv } from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import { withOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import { FormFillingEmptySet } from '@/core/tables/iamSmart'

/** The applicant goes on without an identity check, and without what iAM Smart has told. */
export function skipIdentityCheck() {
  store.dispatch(setSkipIdv(true))
  leaveIamSmart()
}

/** A fresh identity check. The applicant has not chosen yet whether by iAM Smart or by the card. */
export function beginIdentityCheck() {
  store.dispatch(setSkipIdv(false))
  store.dispatch(resetEkycAttempt())
  leaveIamSmart()
}

function leaveIamSmart() {
  store.dispatch(updateIAMSmartFlowStatus(false))
  store.dispatch(updateIAMSmartFormInfo(FormFillingEmptySet))
}

/** Whether the lender can check identities just now. The applicant waits for the answer. */
export const askIdentityService = () => withOverlay(isIdvHealthy)

/** Whether iAM Smart can identify the applicant while the lender can't. */
export function canIamSmartStandIn() {
  const { isAppInstalled, isIAMSmartDisabled } = store.getState().iAMSmart
  return isAppInstalled && !isIAMSmartDisabled
}

/** Says that identities can't be checked just now. Its only button leads on without. */
export function offerToSkip(goOn: () => void) {
  showAlert(
    {
      header: 'common:SERVICE_UPGRADE.TITLE',
      message: 'common:SERVICE_UPGRADE.DESCRIPTION',
      primaryBtnTitle: 'common:SERVICE_UPGRADE.SKIP_BUTTON',
    },
    {
      primaryBtnOnClick() {
        skipIdentityCheck()
        goOn()
      },
      showCloseIcon: false,
    },
  )
}
