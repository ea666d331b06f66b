/*
 * Checks that a keyword in either language finds a branch, while the results come only from the
 * list in the chosen language.
 */
import type { Branch } from '@/core/reference/optionSlice'
import { findBranches } from './findBranches'

const branch = (branchCode: string, name: string) => ({ branchCode, name }) as Branch
/**
 * `M` is only in the Chinese list, so a blank keyword finds two branches in English but three in
 * Chinese.
 */
const branches = {
  en: [branch('C', 'Central'), branch('T', 'Tsuen Wan')],
  tc: [branch('C', '中環'), branch('T', '荃灣'), branch('M', '旺角')],
}

test.each([
  ['tc', 'cENT', 'C'],
  ['en', '荃', 'T'],
  ['tc', '旺角', 'M'],
  ['tc', 'Mong', ''],
  ['en', ' ', 'C,T'],
  ['tc', '', 'C,T,M'],
] as const)('in %s "%s" finds %s', (language, keyword, found) => {
  expect(
    findBranches(branches, language, keyword)
      .map(({ branchCode }) => branchCode)
      .join(),
  ).toBe(found)
})
