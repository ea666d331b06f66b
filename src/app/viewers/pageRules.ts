import { getUrlByLang, isContactLink } from '@/core/helpers/links'
import { EN_LANG, TC_LANG } from '@/i18n/translator'
import { settings } from '@/platform/settings'

const { websiteHost, storeListing } = settings

/**
 * Returns the address of the lender's page with the name `page`, or `url` if `page` is undefined. An unknown or empty
 * name stands for the lender's home page.
 */
export function getPageAddress({ url = '', page }: { url?: string; page?: string }) {
  if (page === undefined) return url
  // A link such as `WebViewPath` always has a name. It may also contain the `url` of a foreign page: ignores that.
  return websiteHost + (page === 'campaign' ? '/tc/loans/welcome-offer' : '/')
}

const TRIM_PROGRAMME = `document.querySelectorAll('table')[1]?.remove()`
const TRIM_LOANS = `document.querySelector('header')?.remove(); document.querySelector('section')?.remove()`

/**
 * Returns a script that removes what the app doesn't need from the lender's pages about loans, referrals and points.
 * Empty for other pages.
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
  /** Leads to this app in the store. The web view closes, because the user has the app already. */
  | 'store'
  /** Starts a call or a message. */
  | 'contact'
  /** Opens nothing. */
  | 'refused'

/** Returns the kind of a link in a web page. The kind decides what a press on the link does. Opens nothing itself. */
export function getLinkKind(address: string): LinkKind {
  if (/^intent:/i.test(address)) return 'intent'
  if (storeListing && STORE_LINKS.some(listing => address.startsWith(listing))) return 'store'
  if (APPLICATION_LINKS.includes(address)) return 'application'
  if (isContactLink(address)) return 'contact'
  return /^https?:/i.test(address) ? 'page' : 'refused'
}
