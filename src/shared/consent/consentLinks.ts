import { getMediaFile, mediaListSelector } from '@/core/content/cmsSlice'
import { termTextsSelector } from '@/core/content/terms'
import { languageSelector } from '@/core/language/languageSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { settings } from '@/platform/settings'

/** The media key of the lender's privacy policy. */
export const PRIVACY_POLICY_KEY = 'LOAN_APPLICATION_PRIVACY_POLICY@PDF'

/** A paragraph of a statement. With `media` it is a link to the privacy policy. */
export type StatementParagraph = { text?: string; media?: string }

type Texts = Partial<Record<string, string | null>>
const texts = (): Texts => termTextsSelector(store.getState())

/** Opens the lender's privacy policy in the PDF viewer. Starts loading the file first, so that it shows sooner. */
export function openPrivacyPolicy() {
  if (!mediaListSelector(store.getState()).some(file => file[PRIVACY_POLICY_KEY]))
    store.dispatch(getMediaFile(PRIVACY_POLICY_KEY))
  navigate(ROUTES.PdfViewer, { media: PRIVACY_POLICY_KEY, title: 'drawerMenu:privacy_policy' })
}

function openStatement(title: string | null | undefined, content: StatementParagraph[], isHtml = false) {
  if (title) navigate(ROUTES.ClickAgreeScreen, { title, content, isHtml })
}

/**
 * Opens a page of the lender's web site. An address in the lender's texts, under `key`, replaces the default one. If it
 * is empty, nothing opens.
 */
function openTerms(key: string, page: string) {
  const { [key]: url = `${settings.websiteHost}/${languageSelector(store.getState())}/${page}` } = texts()
  if (url) navigate(ROUTES.WebView, { url, allowBack: true })
}

/**
 * What a press on each link in the consent to the use of personal data opens, in the order of the links in that text.
 */
export const CONSENT_LINK_HANDLERS = [
  function personalData() {
    const terms = texts()
    openStatement(terms.LOAN_APPLICATION_TNC1_H1, [
      { text: terms.LOAN_APPLICATION_TNC1_S1 ?? '' },
      { text: terms.LOAN_APPLICATION_TNC1_S2 ?? '', media: PRIVACY_POLICY_KEY },
      { text: terms.LOAN_APPLICATION_TNC1_S3 ?? '' },
    ])
  },
  function customerDeclaration() {
    const terms = texts()
    openStatement(terms.LOAN_APPLICATION_TNC1_H3, [{ text: terms.LOAN_APPLICATION_TNC6_S1 ?? '' }], true)
  },
  () => openTerms('LOAN_APPLICATION_TNC1_AUTHENTICATION', 'identity_procedures_terms'),
  () => openTerms('LOAN_APPLICATION_TNC1_WHATSAPP', 'ovf_messaging_account_terms'),
]
