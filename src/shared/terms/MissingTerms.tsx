import { switchLanguage } from '@/core/language/switchLanguage'
import { i18n } from '@/i18n/translator'
import { RetryNotice, RetryPage } from '@/ui/feedback/RetryPage'

/** The terms could not be loaded, and nobody may agree to an empty page. */
export const MissingTerms = () => <RetryPage onRetry={loadTexts} />

/** The same within a page or a sheet. */
export const MissingTermsNotice = () => <RetryNotice onRetry={loadTexts} />

/** The language switch loads what depends on the language. */
const loadTexts = () => switchLanguage(i18n.language)
