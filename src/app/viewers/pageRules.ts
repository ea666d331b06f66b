import { getUrlByLang, isContactLink } from '@/core/helpers/links'
import { EN_LANG, TC_LANG } from '@/i18n/translator'
import { settings } from '@/platform/settings'

const { websiteHost, storeListing } = settings

/**
 * Returns the address of a web page. A link into the app has only the name of one of the lender's pages in `page`. All
 * other callers pass the whole address as `url`.
 */
export function getPageAddress({ url = '', page }: { url?: string; page?: string }) {
  if (page === undefined) return url
  return websiteHost + (page === 'campaign' ? '/tc/loans/welcome-offer' : '/')
}

const TRIM_PROGRAMME = `document.querySelectorAll('table')[1]?.remove()`
const TRIM_LOANS = `document.querySelector('header')?.remove(); document.querySelector('section')?.remove()`

/**
 * Returns a script that removes the parts of the lender's pages that the app shows itself. Empty for all other pages.
 */
export function getTrimScript(address: string) {
  if (/referral_program|points_program/.test(address)) return TRIM_PROGRAMME
  return address.includes('loans') ? TRIM_LOANS : ''
}

/** The addresses with which the lender's pages about loans lead into the app. */
const APPLICATION_LINKS = ([EN_LANG, TC_LANG] as const).map(
  language => `${getUrlByLang(language, 'loanservice')}/tallyra-mobileapp`,
)

const STORE_LINKS = [storeListing, storeListing.replace('https:', 'itms-appss:')]

export type LinkKind =
  /** Opens in the web view itself. */
  | 'page'
  /** Starts an application. */
  | 'application'
  /** Opens another app on Android phones. */
  | 'intent'
  /** Leads to this app in the store. The web view closes instead, because the user has the app. */
  | 'store'
  /** Starts a call or a message. */
  | 'contact'
  | 'refused'

/** Returns what a link on a web page leads to. */
export function getLinkKind(address: string): LinkKind {
  if (/^intent:/i.test(address)) return 'intent'
  if (storeListing && STORE_LINKS.some(listing => address.startsWith(listing))) return 'store'
  if (APPLICATION_LINKS.includes(address)) return 'application'
  if (isContactLink(address)) return 'contact'
  return /^https?:/i.test(address) ? 'page' : 'refused'
}
