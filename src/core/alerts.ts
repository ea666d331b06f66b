import { navigate, type PopUpParams } from './navigation'
import { ROUTES } from './tables/routes'
import { i18n, type TextKey } from '@/i18n/translator'

type Texts = Partial<Record<'header' | 'message' | 'primaryBtnTitle' | 'secondaryBtnTitle', TextKey>>

/**
 * Opens an alert. `texts` are translation keys. `params` are the other parameters of the popup, such as the handlers of
 * its buttons. A handler must close the alert itself.
 */
export function showAlert(texts: Texts, params: Omit<PopUpParams, keyof Texts> = {}) {
  const translated = Object.entries(texts).map(([place, key]) => [place, i18n.t(key)])
  navigate(ROUTES.AlertPopUp, { ...params, ...Object.fromEntries(translated) })
}

/** Opens an alert that asks the user to try again later. */
export const showTryLaterAlert = () => showAlert({ header: 'common:TRY_LATER_TITLE', message: 'common:TRY_LATER' })
