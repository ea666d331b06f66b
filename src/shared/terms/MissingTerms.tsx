import { setResetCmsHeader } from '@/core/content/cmsSlice'
import { termTextsStateSelector } from '@/core/content/terms'
import { switchLanguage } from '@/core/language/switchLanguage'
import { store, useAppSelector } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { LoadingDots } from '@/ui/feedback/LoadingDots'
import { RetryNotice, RetryPage } from '@/ui/feedback/RetryPage'
import { ScreenPlaceholder } from '@/ui/stack/ScreenPlaceholder'

const useAreComing = () => useAppSelector(termTextsStateSelector) === 'coming'

/** The terms are still on their way or could not be loaded, and nobody may agree to an empty page. */
export const MissingTerms = () => (useAreComing() ? <ScreenPlaceholder /> : <RetryPage onRetry={loadTexts} />)

/** The same within a page or a sheet. */
export const MissingTermsNotice = () => (useAreComing() ? <LoadingDots /> : <RetryNotice onRetry={loadTexts} />)

/** The language switch loads what depends on the language. What the phone has kept lacks these terms. */
function loadTexts() {
  store.dispatch(setResetCmsHeader(true))
  switchLanguage(i18n.language)
}
