import { getLoanPrefix, getLoanPrefixGroup } from './loanTypes'

test.each([
  ['10980000001', '98', 'D'],
  [10080000001, '08', 'D'],
  ['10540000001', '54', 'C'],
  ['1081', '81', 'A'],
  ['10120000001', '12', 'E'],
  ['123', '', 'E'],
  [undefined, '', 'E'],
])('loan account %s has the prefix "%s" of group %s', (account, prefix, group) => {
  expect([getLoanPrefix(account), getLoanPrefixGroup(account)]).toEqual([prefix, group])
})
