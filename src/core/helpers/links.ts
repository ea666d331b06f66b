import { API_PATHS } from '@/core/tables/paths'
import { WEB_PATHS } from '@/core/tables/webPaths'
import type { LanguageCode } from '@/i18n/translator'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { links } from '@/platform/links'

const withoutBlanks = (link: string) => link.replace(/\s/g, '')

/** Opens the link when the system can. */
export async function canOpenURL(link: string) {
  const url = withoutBlanks(link)
  try {
    if (await links.canOpen(url)) await links.open(url)
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

/** Whether an address is there to call somebody, or to write to them. */
export const isContact = (address: string) => /^(tel|mailto|whatsapp):/i.test(address)

/** Opens an address that stands in a text of the lender. No text starts any other program, or a script. */
export async function openFromText(address: string) {
  const url = withoutBlanks(address)
  if (isContact(url) || /^(https?|tallyra):/i.test(url)) await canOpenURL(url)
}

/** The link of a payment reminder, with the account's number. Messages of the inbox carry it too. */
export const zolvaDueRegex = new RegExp(`${WEB_PATHS.due}/?(\\d{0,11})`)

export const openPhoneCall = (number: string) => canOpenURL(`tel:+852${number}`)

const pages = API_PATHS.mobile.inAppBrowser
export type WebPage = 'loanservice' | 'mgm' | 'bonus' | 'chatroom'

/** A page of the lender's web site. */
export const getUrlByLang = (language: LanguageCode, page: WebPage) =>
  pages[language === 'en' ? (`${page}En` as const) : page]
