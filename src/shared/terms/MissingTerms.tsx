import { setResetCmsHeader } from '@/core/content/cmsSlice'
import { termTextsStateSelector } from '@/core/content/terms'
import { switchLanguage } from '@/core/language/switchLanguage'
import { store, useAppSelector } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { LoadingDots } from '@/ui/feedback/LoadingDots'
import { RetryNotice, RetryPage } from '@/ui/feedback/RetryPage'
import { ScreenPlaceholder } from '@/ui/stack/ScreenPlaceholder'

const useAreTermsLoading = () => useAppSelector(termTextsStateSelector) === 'coming'

/**
 * Shows that the terms are loading, or a button to try again if that has failed. Use it in place of a screen whose
 * terms are missing, because an empty text must not be accepted.
 */
export const MissingTerms = () => (useAreTermsLoading() ? <ScreenPlaceholder /> : <RetryPage onRetry={loadTexts} />)

/** Shows the same as `MissingTerms`, but inside a screen or a sheet. */
export const MissingTermsNotice = () => (useAreTermsLoading() ? <LoadingDots /> : <RetryNotice onRetry={loadTexts} />)

/**
 * Loads the lender's texts again. Skips the cache, which lacks these terms. The language switch loads all that depends
 * on the language.
 */
function loadTexts() {
  store.dispatch(setResetCmsHeader(true))
  switchLanguage(i18n.language)
}
