import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'

/** What a link says on the home screen. Anybody can write one, so a telephone number in it can't be dialled. */
export const showLinkMessage = (message: string) =>
  navigate(ROUTES.PopUp, {
    header: i18n.t('common:POP_UP.TABLET_WARNING_HEADER'),
    message,
    showCloseIcon: true,
    primaryBtnTitle: i18n.t('common:POP_UP.OK'),
    primaryBtnOnClick: goBack,
  })
