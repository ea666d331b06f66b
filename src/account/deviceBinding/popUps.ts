import { callCs } from '@/account/callCs'
import { showAlert } from '@/core/alerts'
import { goBack } from '@/core/navigation'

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

export const serverErrorPopup = () =>
  showAlert(
    { header: 'common:ALERT.TITLE_ALERT', message: 'common:SERVER_ERROR', primaryBtnTitle: 'common:confirm' },
    { primaryBtnOnClick: goBack },
  )

/** Asks whether to stop binding this device. The close button of both steps calls it. */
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
