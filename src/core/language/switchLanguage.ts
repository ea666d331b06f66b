import { holdOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import type { LanguageCode } from '@/i18n/translator'
import { changeLanguage } from './languageSlice'

/** The name under which `switchLanguage` holds the loading overlay. The language saga releases it. */
export const LANGUAGE_OVERLAY = 'language'

/**
 * Changes the app's language. The loading overlay covers the app until the lender's texts have loaded in that language,
 * or have failed to.
 */
export function switchLanguage(language: LanguageCode) {
  holdOverlay(LANGUAGE_OVERLAY)
  store.dispatch(changeLanguage(language))
}
