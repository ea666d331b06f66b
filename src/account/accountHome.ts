import { store, type RootState } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { startOver } from '@/shared/flow/flowReset'
import { clearAccountForms } from '@/shared/flow/flows'
import { setSelectedAccount } from './zolvaSlice'

/** The first screen of the account area in each state. */
const HOMES = {
  activation: ROUTES.AccountActivation,
  loggedIn: ROUTES.ZolvaHome,
  loggedOut: ROUTES.ZolvaLanding,
} as const

/**
 * Returns the state of the account area: `loggedOut`, `activation` (the active account must be activated first) or
 * `loggedIn`. Until the accounts have loaded, a customer counts as logged out.
 */
export function accountAreaStateSelector({ zolva: { jwt, accountActive, hasAccount } }: Pick<RootState, 'zolva'>) {
  if (!jwt || !hasAccount) return 'loggedOut'
  return accountActive ? 'loggedIn' : 'activation'
}

type AccountHomeTarget = {
  /** A screen to open above the account home. Its parameter `loanAccountNo` is the number of the active account. */
  screen?: RouteName
  /** The number of the account to make active. Default: the account that is active already. */
  loanAccountNo?: string
}

/**
 * Closes all screens, opens the first screen of the account area, and starts to reload the accounts. Also clears what
 * was typed into the account's forms.
 * Call it when a request got no answer: the account area shows whether the request was carried out.
 * The first screen is the account home, or the activation screen if the account must be activated first. If the
 * customer is logged out, it is the landing screen, and nothing is loaded.
 * `screen` opens above the account home. `loanAccountNo` is the account to make active. Both are optional.
 */
export function resetToAccountHome({ screen, loanAccountNo }: AccountHomeTarget = {}) {
  const state = store.getState()
  const area = accountAreaStateSelector(state)
  const accountNo = loanAccountNo ?? state.zolva.activeAccount?.account
  startOver(ROUTES.Zolva, HOMES[area], ...(screen ? [{ name: screen, params: { loanAccountNo: accountNo } }] : []))
  clearAccountForms()
  if (area !== 'loggedOut') store.dispatch(setSelectedAccount(accountNo))
}

type Resettable = { reset: (state: { index: number; routes: { name: string }[] }) => void }

/**
 * Closes all screens of one stack, opens the screen `name` there, and clears what was typed into the account's forms.
 * If `navigation` is `navigationRef`, that is the stack in front. Doesn't reload the accounts.
 * Without a `name`, opens the landing screen if the customer is logged out, the activation screen if the account must
 * be activated first, or else the account home.
 */
export function navigateToZolvaHome(
  navigation: Resettable,
  name: RouteName = HOMES[accountAreaStateSelector(store.getState())],
) {
  navigation.reset({ index: 0, routes: [{ name }] })
  clearAccountForms()
}
