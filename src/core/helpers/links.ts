import { API_PATHS } from '@/core/tables/paths'
import { WEB_PATHS } from '@/core/tables/webPaths'
import type { LanguageCode } from '@/i18n/translator'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { links } from '@/platform/links'

const withoutBlanks = (link: string) => link.replace(/\s/g, '')

/**
 * Opens a link, despite the function's name. Removes spaces from the link, so encode the texts in it. Does nothing if
 * the phone has no app for the link. Never rejects.
 */
export async function canOpenURL(link: string) {
  const url = withoutBlanks(link)
  try {
    if (await links.canOpen(url)) await links.open(url)
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

/** Returns whether a link starts a phone call, an email or a WhatsApp message. */
export const isContactLink = (address: string) => /^(tel|mailto|whatsapp):/i.test(address)

/**
 * Opens a link from the lender's content if it leads to a web page, a contact (`isContactLink`) or this app. Ignores
 * all other links, so that no content can run a script.
 */
export async function openLenderLink(address: string) {
  const url = withoutBlanks(address)
  if (isContactLink(url) || /^(https?|tallyra):/i.test(url)) await canOpenURL(url)
}

/** Matches the link in a payment reminder, and captures its account number. Inbox messages contain such links too. */
export const zolvaDueRegex = new RegExp(`${WEB_PATHS.due}/?(\\d{0,11})`)

/** Opens the phone app with a Hong Kong number. */
export const openPhoneCall = (number: string) => canOpenURL(`tel:+852${number}`)

const pages = API_PATHS.mobile.inAppBrowser
export type WebPage = 'loanservice' | 'mgm' | 'bonus' | 'chatroom'

/** Returns the address of a page on the lender's website. */
export const getUrlByLang = (language: LanguageCode, page: WebPage) =>
  pages[language === 'en' ? (`${page}En` as const) : page]
