import type { ZolvaAccount } from '@/core/records/accountHolder'
import { chooseActiveAccount } from './chooseActiveAccount'

const account = (number: string, more: Partial<ZolvaAccount> = {}): ZolvaAccount => ({
  account: number,
  accountStatus: 'NORMAL',
  effectBy: `2024-01-${number}`,
  lastLoginTime: `2025-01-${number}`,
  ...more,
})
const overdue = (number: string, balance: number) =>
  account(number, { accountStatus: 'OVERDUE', balanceModel: { balance } })

const NEW = account('01', { effectBy: null })
const second = account('02')
const third = account('03')
const fourth = account('04')
const twins = [account('03', { effectBy: 'then' }), account('02', { effectBy: 'then' })]

type ChoiceState = Partial<Parameters<typeof chooseActiveAccount>[1]>

function choose(accountDetails: ZolvaAccount[], state: ChoiceState = {}) {
  const usual = { firstTimeLogin: false, refreshAccountDetails: false, activeAccount: null, preselectAccountNo: '' }
  const { accounts, activated, active, isActive } = chooseActiveAccount({ accountDetails }, { ...usual, ...state })
  const numbers = (list: ZolvaAccount[]) => list.map(one => one.account).join()
  return [numbers(accounts), numbers(activated), active?.account, isActive]
}

test.each<[string, ZolvaAccount[], ChoiceState, ReturnType<typeof choose>]>([
  ['without accounts, none is active', [], {}, ['', '', undefined, true]],
  [
    'the account with the oldest login is active and listed first',
    [fourth, second, third],
    {},
    ['02,03,04', '04,02,03', '02', true],
  ],
  ['accounts that were activated at the same time keep their order', twins, {}, ['03,02', '03,02', '03', true]],
  ['an account that needs activation is active and listed first', [second, NEW], {}, ['01,02', '02', '01', false]],
  [
    'after a registration only accounts that need activation are listed',
    [NEW, second],
    { firstTimeLogin: true },
    ['01', '', '01', false],
  ],
  [
    'after a registration all accounts are listed if none needs activation',
    [third, second],
    { firstTimeLogin: true },
    ['02,03', '03,02', '02', true],
  ],
  [
    'after a transfer the active account stays',
    [NEW, second, third],
    { refreshAccountDetails: true, activeAccount: third },
    ['01,02,03', '02,03', '03', true],
  ],
  [
    'after a transfer the active account stays, even if it needs activation',
    [NEW, second],
    { refreshAccountDetails: true, activeAccount: NEW },
    ['01,02', '02', '01', false],
  ],
  [
    'the account of a link is active',
    [NEW, second, third],
    { preselectAccountNo: '03' },
    ['01,02,03', '02,03', '03', true],
  ],
  [
    "if the account of a link isn't there, the one with the largest overdue balance is active",
    [overdue('02', 500), overdue('03', 2000), overdue('04', 2000)],
    { preselectAccountNo: '01' },
    ['02,03,04', '02,03,04', '03', true],
  ],
  [
    "if the account of a link isn't there and none is overdue, the first account is active",
    [NEW, second],
    { preselectAccountNo: '09' },
    ['01,02', '02', '01', false],
  ],
])('%s', (_name, accounts, wishes, expected) => expect(choose(accounts, wishes)).toEqual(expected))
