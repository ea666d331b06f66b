import { callCs } from '@/account/callCs'
import { showAlert } from '@/core/alerts'
import { goBack } from '@/core/navigation'

/** Shows an alert that the identity card number or the date of birth is wrong, and offers to call the hotline. */
export const deviceBindingInfoMismatchPopup = () =>
  showAlert(
    {
      header: 'deviceBinding:alert.personalInfo.notMatchTitle',
      message: 'deviceBinding:alert.personalInfo.notMatchTDescription',
      primaryBtnTitle: 'zolva:ok_got_it',
      secondaryBtnTitle: 'zolva:call_hotline',
    },
    { primaryBtnOnClick: goBack, secondaryBtnOnClick: () => callCs(), showCloseIcon: false },
  )

/** Shows an alert that the system is busy. */
export const serverErrorPopup = () =>
  showAlert(
    { header: 'common:ALERT.TITLE_ALERT', message: 'common:SERVER_ERROR', primaryBtnTitle: 'common:confirm' },
    { primaryBtnOnClick: goBack },
  )

/**
 * Asks whether to quit before this device is bound to the account, and offers to call the hotline.
 * If the customer quits, `afterClose` is called first. Then the alert and the screen below it close. So `afterClose`
 * mustn't navigate.
 */
export const whenCloseDeviceUnbind = (afterClose?: () => void) =>
  showAlert(
    {
      header: 'deviceBinding:skipUnbind.title',
      message: 'deviceBinding:skipUnbind.content',
      primaryBtnTitle: 'deviceBinding:skipUnbind.btn.continue',
      secondaryBtnTitle: 'zolva:call_hotline',
    },
    {
      primaryBtnCommits: true,
      primaryBtnOnClick() {
        afterClose?.()
        goBack()
        goBack()
      },
      secondaryBtnOnClick: () => callCs(),
    },
  )
