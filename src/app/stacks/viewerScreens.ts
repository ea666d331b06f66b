import { goBack, navigationRef } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import type { TextKey } from '@/i18n/translator'
import { resetToHomePage } from '@/shared/flow/flowReset'
import { onDemand } from '@/ui/stack/onDemand'
import { swipeBack, type Screen } from '@/ui/stack/ScreenStack'

/** A link can open a web page with no screen below it. */
const closeWebView = () => (navigationRef.canGoBack() ? goBack() : resetToHomePage())

/**
 * The screens that show documents and web pages. Both stacks have them. So a customer who reads the terms of a form in
 * the account area returns to the form, and not to the other stack.
 */
export const viewerScreens: Screen[] = [
  {
    name: ROUTES.PdfViewer,
    title: ({ title }, t) => t((title ?? '') as TextKey),
    getComponent: onDemand(async () => (await import('@/app/viewers/PdfViewer')).PdfViewer),
    params: { spokenTitle: 'common:spoken.document' },
    options: swipeBack,
  },
  {
    name: ROUTES.WebView,
    getComponent: onDemand(async () => (await import('@/app/viewers/WebView')).WebView),
    params: { allowBack: false, onPressRightBtn: closeWebView, spokenTitle: 'common:spoken.web_page' },
  },
]
