import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import type { LanguageCode } from '@/i18n/translator'

type Names = Partial<Pick<ZolvaUserInfo, 'givenNameEn' | 'surnameEn' | 'surnameCn' | 'givenNameChi'>>

/**
 * Returns the customer's full name in the app's language. If the lender has none in that language, returns the name in
 * the other one. Returns an empty text if there is no name.
 */
export function getName(language: LanguageCode, user: Names | null) {
  const english = `${user?.givenNameEn ?? ''} ${user?.surnameEn ?? ''}`.trim()
  const chinese = `${user?.surnameCn ?? ''}${user?.givenNameChi ?? ''}`
  return language === 'en' ? english || chinese : chinese || english
}
