import type { Branches } from '@/core/reference/optionSlice'
import type { LanguageCode } from '@/i18n/translator'

/** A branch is found by its name in either language. */
export function findBranches(branches: Branches, language: LanguageCode, keyword: string) {
  const wanted = keyword.trim().toUpperCase()
  const hasName = (list: Branches['en'], code: string) =>
    list.some(({ branchCode, name }) => branchCode === code && name.toUpperCase().includes(wanted))
  return branches[language].filter(
    ({ branchCode }) => !wanted || hasName(branches.en, branchCode) || hasName(branches.tc, branchCode),
  )
}
