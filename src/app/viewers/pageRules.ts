import { getUrlByLang, isContactLink } from '@/core/helpers/links'
import { EN_LANG, TC_LANG } from '@/i18n/translator'
import { settings } from '@/platform/settings'

const { websiteHost, storeListing } = settings

/** A link into the app names a page of the lender's; whoever else opens the viewer gives the address itself. */
export function addressOf({ url = '', page }: { url?: string; page?: string }) {
  if (page === undefined) return url
  return websiteHost + (page === 'campaign' ? '/tc/loans/welcome-offer' : '/')
}

const TRIM_PROGRAMME = `document.querySelectorAll('table')[1]?.remove()`
const TRIM_LOANS = `document.querySelector('header')?.remove(); document.querySelector('section')?.remove()`

/** Takes out of the lender's pages what the app around them shows already. */
export function scriptFor(address: string) {
  if (/referral_program|points_program/.test(address)) return TRIM_PROGRAMME
  return address.includes('loans') ? TRIM_LOANS : ''
}

/** The loans page and the offers beneath it lead into the app here. */
const APPLY = ([EN_LANG, TC_LANG] as const).map(
  language => `${getUrlByLang(language, 'loanservice')}/tallyra-mobileapp`,
)

const STORE = [storeListing, storeListing.replace('https:', 'itms-appss:')]

export type LinkKind =
  /** For the viewer itself. */
  | 'page'
  /** Begins an application. */
  | 'application'
  /** For another app on an Android phone. */
  | 'intent'
  /** Whoever reads this has the app already. */
  | 'store'
  /** Somebody to call or to write to. */
  | 'contact'
  | 'refused'

export function kindOf(address: string): LinkKind {
  if (/^intent:/i.test(address)) return 'intent'
  if (storeListing && STORE.some(listing => address.startsWith(listing))) return 'store'
  if (APPLY.includes(address)) return 'application'
  if (isContactLink(address)) return 'contact'
  return /^https?:/i.test(address) ? 'page' : 'refused'
}
