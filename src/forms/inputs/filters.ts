import { enCharRegexV2, enNumRegex, letterAndDigitsOnly, nonDigitRegex } from '../validation/patterns'

export type TextFilters = {
  /** Printable ASCII only, without the backslash. */
  noChinese?: boolean
  /** Letters, digits and spaces only. */
  engNumber?: boolean
  digitsOnly?: boolean
  allowWhiteSpace?: boolean
  onlyEngAndDigits?: boolean
}

/** Drops what a field doesn't take. The first three look at the end of the text alone, where it is typed. */
export function filterText(typed: string, filters: TextFilters) {
  const { noChinese, engNumber, digitsOnly, allowWhiteSpace = true, onlyEngAndDigits } = filters
  const dropped = [
    noChinese && enCharRegexV2,
    engNumber && enNumRegex,
    digitsOnly && nonDigitRegex,
    !allowWhiteSpace && /\s/g,
    onlyEngAndDigits && letterAndDigitsOnly,
  ]
  return dropped.reduce<string>(
    (text, pattern) => (pattern ? text.replace(pattern, '') : text),
    typed.replace(/[‘’]/g, "'"),
  )
}
