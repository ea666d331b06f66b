import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import type { LanguageCode } from '@/i18n/translator'

type Names = Partial<Pick<ZolvaUserInfo, 'givenNameEn' | 'surnameEn' | 'surnameCn' | 'givenNameChi'>>

/**
 * Returns the customer's name in the app's language. If the lender doesn't know that, returns the name in the other
 * language.
 */
export function getName(language: LanguageCode, user: Names | null) {
  const english = `${user?.givenNameEn ?? ''} ${user?.surnameEn ?? ''}`.trim()
  const chinese = `${user?.surnameCn ?? ''}${user?.givenNameChi ?? ''}`
  return language === 'en' ? english || chinese : chinese || english
}
