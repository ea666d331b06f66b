import { readStatementOption } from './statementOptions'

test.each([
  ['S', 'sms'],
  ['EMAIL', 'email'],
  ['both', 'both'],
  ['Both', undefined],
  ['X', undefined],
  ['', undefined],
  [undefined, undefined],
])('%s from the gateway means %s', (eStatement, option) => expect(readStatementOption(eStatement)).toBe(option))
