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
 * Returns whether the customer is logged out (`loggedOut`), must first activate the active account (`activation`) or
 * can use the account area (`loggedIn`). Until the accounts have loaded, the customer counts as logged out.
 */
export function accountAreaStateSelector({ zolva: { jwt, accountActive, hasAccount } }: Pick<RootState, 'zolva'>) {
  if (!jwt || !hasAccount) return 'loggedOut'
  return accountActive ? 'loggedIn' : 'activation'
}

type AccountHomeTarget = {
  /** Opens above the account home. */
  screen?: RouteName
  /** The number of the account to make active. Default: the account that is active already. */
  loanAccountNo?: string
}

/**
 * Closes all screens, opens the account home and reloads the accounts. Use it after a request without an answer: the
 * customer sees there whether the request was carried out. What was typed into the account's forms is cleared.
 * If the customer is logged out, the landing screen opens instead.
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
 * Resets `navigation` to the account home, or to the screen `name`, and clears what was typed into the account's forms.
 * Unlike `resetToAccountHome`, this doesn't reload the accounts.
 */
export function navigateToZolvaHome(
  navigation: Resettable,
  name: RouteName = HOMES[accountAreaStateSelector(store.getState())],
) {
  navigation.reset({ index: 0, routes: [{ name }] })
  clearAccountForms()
}
