import { bankAccount, instalmentOf, withUnit } from './loanFigures'

test.each([
  ['HK$1,234,567.80', 'HK$ 1,234,568'],
  ['987.4', 'HK$ 987'],
  [4510, 'HK$ 4,510'],
  [undefined, 'N/A'],
])('an instalment of %s reads %s', (instAmount, shown) => expect(instalmentOf({ instAmount })).toBe(shown))

test('an account stands under its bank, in the groups that the bank writes', () => {
  expect(bankAccount('123456 - 789012', 'Lantern Bank')).toBe('Lantern Bank\n123-456-789012')
  expect(bankAccount('123456789012')).toBe('123-456789012')
})

test('a figure that is not known has no unit', () => {
  expect([withUnit(0, '%'), withUnit(undefined, '%'), withUnit(null, '%')]).toEqual(['0%', '', ''])
})
