type AccountNumber = string | number | null | undefined

/** Returns the product code: the third and fourth digit of a loan account number. */
export const getLoanPrefix = (account: AccountNumber) => String(account ?? '').match(/^..(..)/)?.[1] ?? ''

/** D: revolving loans. C: loans without a visit to a branch. */
const GROUPS: Readonly<Record<string, 'A' | 'B' | 'C' | 'D'>> = {
  '81': 'A',
  '91': 'A',
  '71': 'A',
  '61': 'B',
  '54': 'C',
  '08': 'D',
  '98': 'D',
}

export const getLoanPrefixGroup = (account: AccountNumber) => GROUPS[getLoanPrefix(account)] ?? 'E'
