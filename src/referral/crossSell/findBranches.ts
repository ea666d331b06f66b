import type { Branches } from '@/core/reference/optionSlice'
import type { LanguageCode } from '@/i18n/translator'

/**
 * Returns the branches whose English or Chinese name contains the keyword, ignoring case. Returns all if the keyword is
 * blank. The returned branches are in `language`.
 */
export function findBranches(branches: Branches, language: LanguageCode, keyword: string) {
  const wanted = keyword.trim().toUpperCase()
  const hasName = (list: Branches['en'], code: string) =>
    list.some(({ branchCode, name }) => branchCode === code && name.toUpperCase().includes(wanted))
  return branches[language].filter(
    ({ branchCode }) => !wanted || hasName(branches.en, branchCode) || hasName(branches.tc, branchCode),
  )
}
