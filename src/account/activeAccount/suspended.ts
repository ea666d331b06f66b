import { goBack, navigate } from '@/core/navigation'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'

export const isSuspended = (account?: ZolvaAccount | null) => account?.accountStatus === 'SUSPENDED'

/** Shows a popup that the account is suspended, with the number of the hotline. */
export const showSuspendedNotice = () =>
  navigate(ROUTES.PopUp, {
    header: i18n.t('zolvaHome:suspended_popup_title'),
    message: i18n.t('zolvaHome:suspended_popup_desc'),
    primaryBtnTitle: i18n.t('zolvaHome:ok_got_it'),
    primaryBtnOnClick: goBack,
    showCloseIcon: true,
  })
