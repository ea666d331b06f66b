import { parseStatementOption } from './statementOptions'

test.each([
  ['S', 'sms'],
  ['EMAIL', 'email'],
  ['both', 'both'],
  ['Both', undefined],
  ['X', undefined],
  ['', undefined],
  [undefined, undefined],
])('reads %s from the gateway as %s', (eStatement, option) => expect(parseStatementOption(eStatement)).toBe(option))
