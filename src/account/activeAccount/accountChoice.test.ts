import type { ZolvaAccount } from '@/core/records/accountHolder'
import { chooseAccounts } from './accountChoice'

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

type ChoiceState = Partial<Parameters<typeof chooseAccounts>[1]>

function choose(accountDetails: ZolvaAccount[], state: ChoiceState = {}) {
  const usual = { firstTimeLogin: false, refreshAccountDetails: false, activeAccount: null, preselectAccountNo: '' }
  const { accounts, activated, active, isActive } = chooseAccounts({ accountDetails }, { ...usual, ...state })
  const numbers = (list: ZolvaAccount[]) => list.map(one => one.account).join()
  return [numbers(accounts), numbers(activated), active?.account, isActive]
}

test.each<[string, ZolvaAccount[], ChoiceState, ReturnType<typeof choose>]>([
  ['nobody has to have one', [], {}, ['', '', undefined, true]],
  ['the one left alone longest comes first', [fourth, second, third], {}, ['02,03,04', '04,02,03', '02', true]],
  ['those of one day keep their order', twins, {}, ['03,02', '03,02', '03', true]],
  ['activation comes before all', [second, NEW], {}, ['01,02', '02', '01', false]],
  ['after the registration only activation counts', [NEW, second], { firstTimeLogin: true }, ['01', '', '01', false]],
  ['unless all are active', [third, second], { firstTimeLogin: true }, ['02,03', '03,02', '02', true]],
  [
    'after a transfer the same account stays',
    [NEW, second, third],
    { refreshAccountDetails: true, activeAccount: third },
    ['01,02,03', '02,03', '03', true],
  ],
  [
    'or one that was chosen meanwhile, which may still wait for its activation',
    [NEW, second],
    { refreshAccountDetails: true, activeAccount: NEW },
    ['01,02', '02', '01', false],
  ],
  ['a link names an account', [NEW, second, third], { preselectAccountNo: '03' }, ['01,02,03', '02,03', '03', true]],
  [
    'a link names none that is active: the largest debt counts',
    [overdue('02', 500), overdue('03', 2000), overdue('04', 2000)],
    { preselectAccountNo: '01' },
    ['02,03,04', '02,03,04', '03', true],
  ],
  ['or else the usual one', [NEW, second], { preselectAccountNo: '09' }, ['01,02', '02', '01', false]],
])('%s', (_name, accounts, wishes, expected) => expect(choose(accounts, wishes)).toEqual(expected))
