import { getMediaFile, mediaListSelector } from '@/core/content/cmsSlice'
import { termTextsSelector } from '@/core/content/terms'
import { languageSelector } from '@/core/language/languageSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { settings } from '@/platform/settings'

export const PRIVACY_POLICY = 'LOAN_APPLICATION_PRIVACY_POLICY@PDF'

/** A piece of a statement. One with `media` opens the privacy policy. */
export type StatementPart = { text?: string; media?: string }

type Texts = Partial<Record<string, string | null>>
const texts = (): Texts => termTextsSelector(store.getState())

/** The file is on its way before the viewer asks for it. */
export function openPrivacyPolicy() {
  if (!mediaListSelector(store.getState()).some(file => file[PRIVACY_POLICY]))
    store.dispatch(getMediaFile(PRIVACY_POLICY))
  navigate(ROUTES.PdfViewer, { media: PRIVACY_POLICY, title: 'drawerMenu:privacy_policy' })
}

function openStatement(title: string | null | undefined, content: StatementPart[], isHtml = false) {
  if (title) navigate(ROUTES.ClickAgreeScreen, { title, content, isHtml })
}

/** A page of the lender's web site, unless the content names another. */
function openTerms(key: string, page: string) {
  const { [key]: url = `${settings.websiteHost}/${languageSelector(store.getState())}/${page}` } = texts()
  if (url) navigate(ROUTES.WebView, { url, allowBack: true })
}

/** What the links in the consent to the personal-data statement open, in their order there. */
export const STATEMENTS = [
  function personalData() {
    const own = texts()
    openStatement(own.LOAN_APPLICATION_TNC1_H1, [
      { text: own.LOAN_APPLICATION_TNC1_S1 ?? '' },
      { text: own.LOAN_APPLICATION_TNC1_S2 ?? '', media: PRIVACY_POLICY },
      { text: own.LOAN_APPLICATION_TNC1_S3 ?? '' },
    ])
  },
  function customerDeclaration() {
    const own = texts()
    openStatement(own.LOAN_APPLICATION_TNC1_H3, [{ text: own.LOAN_APPLICATION_TNC6_S1 ?? '' }], true)
  },
  () => openTerms('LOAN_APPLICATION_TNC1_AUTHENTICATION', 'identity_procedures_terms'),
  () => openTerms('LOAN_APPLICATION_TNC1_WHATSAPP', 'ovf_messaging_account_terms'),
]
