import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import type { LanguageCode } from '@/i18n/translator'

type Names = Partial<Pick<ZolvaUserInfo, 'givenNameEn' | 'surnameEn' | 'surnameCn' | 'givenNameChi'>>

/** The customer's name in the language of the app, or in the other when the lender knows no more. */
export function getName(language: LanguageCode, user: Names | null) {
  const english = `${user?.givenNameEn ?? ''} ${user?.surnameEn ?? ''}`.trim()
  const chinese = `${user?.surnameCn ?? ''}${user?.givenNameChi ?? ''}`
  return language === 'en' ? english || chinese : chinese || english
}
