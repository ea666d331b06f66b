import { changeLoading } from '@/core/appSlice'
import { changeLanguage } from '@/core/language/languageSlice'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { RetryNotice, RetryPage } from '@/ui/feedback/RetryPage'

/** The terms could not be loaded, and nobody may agree to an empty page. */
export const MissingTerms = () => <RetryPage onRetry={loadTexts} />

/** The same within a page or a sheet. */
export const MissingTermsNotice = () => <RetryNotice onRetry={loadTexts} />

/** The language switch loads what depends on the language, and takes the overlay away at its end. */
function loadTexts() {
  store.dispatch(changeLoading(true))
  store.dispatch(changeLanguage(i18n.language))
}
