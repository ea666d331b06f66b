import { holdOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import type { LanguageCode } from '@/i18n/translator'
import { changeLanguage } from './languageSlice'

/** Identifies the hold on the loading overlay, which the language saga releases. */
export const LANGUAGE_OVERLAY = 'language'

/** Changes the language. The loading overlay covers the app until the new texts have loaded. */
export function switchLanguage(language: LanguageCode) {
  holdOverlay(LANGUAGE_OVERLAY)
  store.dispatch(changeLanguage(language))
}
