import { isStoredFlagSet } from '@/account/biometry/biometry'
import { removeBiometry } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { showAlert } from '@/core/alerts'

const clearFlag = (key: string) => storage.remove(key).catch(captureErrorWithExtraData)

/**
 * Asks the questions about the biometric login that have waited for the customer to log in:
 * - Switch it on again? Asked if a new password or fingerprint has switched it off.
 * - Switch it off? Asked if the customer pressed its switch while logged out.
 *
 * If both wait, this call asks the second only when the customer declines the first. The promise doesn't wait for the
 * answers. It rejects if the phone's storage can't be read.
 */
export async function showPendingBiometryPrompts() {
  if (!(await isStoredFlagSet(STORAGES.PROMPT_REENABLE_BIOMETRY))) return askToDeactivate()
  showAlert(
    {
      header: 'biometric:biometric_reenable_heading',
      message: 'biometric:biometric_reenable_sub_heading',
      primaryBtnTitle: 'biometric:yes_enable',
      secondaryBtnTitle: 'biometric:biometry_not_now',
    },
    {
      showCloseIcon: false,
      primaryBtnOnClick() {
        void clearFlag(STORAGES.PROMPT_REENABLE_BIOMETRY)
        goBack()
        navigate(ROUTES.BiometricLogin)
      },
      secondaryBtnOnClick() {
        void clearFlag(STORAGES.PROMPT_REENABLE_BIOMETRY)
        goBack()
        askToDeactivate().catch(captureErrorWithExtraData)
      },
    },
  )
}

async function askToDeactivate() {
  if (!(await isStoredFlagSet(STORAGES.PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN))) return
  const answered = () => {
    void clearFlag(STORAGES.PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN)
    goBack()
  }
  showAlert(
    {
      message: 'biometric:do_you_want_disable_biometric',
      primaryBtnTitle: 'biometric:yes',
      secondaryBtnTitle: 'biometric:biometry_not_now',
    },
    {
      showCloseIcon: true,
      primaryBtnCommits: true,
      primaryBtnOnClick() {
        answered()
        store.dispatch(removeBiometry())
      },
      secondaryBtnOnClick: answered,
    },
  )
}
