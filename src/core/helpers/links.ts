import { API_PATHS } from '@/core/tables/paths'
import type { LanguageCode } from '@/i18n/translator'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { links } from '@/platform/links'

/** Opens the link when the system can. */
export async function canOpenURL(link: string) {
  const url = link.replace(/\s/g, '')
  try {
    if (await links.canOpen(url)) await links.open(url)
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

export const openPhoneCall = (number: string) => canOpenURL(`tel:+852${number}`)

const pages = API_PATHS.mobile.inAppBrowser
export type WebPage = 'loanservice' | 'mgm' | 'bonus' | 'chatroom'

/** A page of the lender's web site. */
export const getUrlByLang = (language: LanguageCode, page: WebPage) =>
  pages[language === 'en' ? (`${page}En` as const) : page]
