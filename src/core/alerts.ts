import { navigate, type PopUpParams } from './navigation'
import { ROUTES } from './tables/routes'
import { i18n, type TextKey } from '@/i18n/translator'

type Words = Partial<Record<'header' | 'message' | 'primaryBtnTitle' | 'secondaryBtnTitle', TextKey>>

/** An alert in the words of these keys. */
export function showAlert(words: Words, rest: Omit<PopUpParams, keyof Words> = {}) {
  const texts = Object.entries(words).map(([place, key]) => [place, i18n.t(key)])
  navigate(ROUTES.AlertPopUp, { ...rest, ...Object.fromEntries(texts) })
}

export const showTryLaterAlert = () => showAlert({ header: 'common:TRY_LATER_TITLE', message: 'common:TRY_LATER' })
