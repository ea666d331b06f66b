import { hotlineButton } from '@/account/callCs'
import type { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'

type Navigate = typeof navigate
type Answer = { primaryClicked: () => void }

export const deviceBindingInfoMismatchPopup = (navigate: Navigate, { primaryClicked }: Answer) =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('deviceBinding:alert.personalInfo.notMatchTitle'),
    message: i18n.t('deviceBinding:alert.personalInfo.notMatchTDescription'),
    primaryBtnTitle: i18n.t('zolva:ok_got_it'),
    primaryBtnOnClick: primaryClicked,
    ...hotlineButton(),
    showCloseIcon: false,
  })

const unbindSkipPopup = (navigate: Navigate, { primaryClicked }: Answer) =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('deviceBinding:skipUnbind.title'),
    message: i18n.t('deviceBinding:skipUnbind.content'),
    primaryBtnTitle: i18n.t('deviceBinding:skipUnbind.btn.continue'),
    primaryBtnOnClick: primaryClicked,
    ...hotlineButton(),
  })

export const serverErrorPopup = (navigate: Navigate, { primaryClicked }: Answer) =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('common:ALERT.TITLE_ALERT'),
    message: i18n.t('common:SERVER_ERROR'),
    primaryBtnTitle: i18n.t('common:confirm'),
    primaryBtnOnClick: primaryClicked,
  })

type Navigation = { navigate: Navigate; goBack: () => void }

/** The cross on both steps of the flow. */
export const whenCloseDeviceUnbind = ({ navigate, goBack }: Navigation, afterClose?: () => void) =>
  unbindSkipPopup(navigate, {
    primaryClicked() {
      afterClose?.()
      goBack()
      goBack()
    },
  })
