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

const STORE = [storeListing, storeListing.replace('https:', 'itms-appss:')]

export type LinkKind =
  /** For the viewer itself. */
  | 'page'
  /** For another app on an Android phone. */
  | 'intent'
  /** Whoever reads this has the app already. */
  | 'store'
  /** A telephone number, or an address to write to. */
  | 'contact'
  | 'refused'

export function kindOf(address: string): LinkKind {
  if (/^intent:/i.test(address)) return 'intent'
  if (storeListing && STORE.some(listing => address.startsWith(listing))) return 'store'
  if (/^(tel|mailto):/i.test(address)) return 'contact'
  return /^https?:/i.test(address) ? 'page' : 'refused'
}
