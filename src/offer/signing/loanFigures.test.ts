import { bankAccount, formatInstalment, formatWithUnit } from './loanFigures'

test.each([
  ['HK$1,234,567.80', 'HK$ 1,234,568'],
  ['987.4', 'HK$ 987'],
  [4510, 'HK$ 4,510'],
  [undefined, 'N/A'],
])('formats an instalment of %s as %s', (instAmount, shown) => expect(formatInstalment({ instAmount })).toBe(shown))

test('formats a bank account below its bank, with a hyphen after the bank code', () => {
  expect(bankAccount('123456 - 789012', 'Lantern Bank')).toBe('Lantern Bank\n123-456-789012')
  expect(bankAccount('123456789012')).toBe('123-456789012')
})

test('returns no unit for a missing figure', () => {
  expect([formatWithUnit(0, '%'), formatWithUnit(undefined, '%'), formatWithUnit(null, '%')]).toEqual(['0%', '', ''])
})
