import { holdOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import type { LanguageCode } from '@/i18n/translator'
import { changeLanguage } from './languageSlice'

/** Under this name the overlay waits for the lender's texts. */
export const LANGUAGE_OVERLAY = 'language'

/** Loads all that depends on the language. The workflow takes the overlay away. */
export function switchLanguage(language: LanguageCode) {
  holdOverlay(LANGUAGE_OVERLAY)
  store.dispatch(changeLanguage(language))
}
