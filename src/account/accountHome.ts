import { store, type RootState } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { startOver } from '@/shared/flow/flowReset'
import { emptyAccountForms } from '@/shared/flow/flows'
import { setSelectedAccount } from './zolvaSlice'

/** The first screen of each part of the account area. */
const HOMES = {
  activation: ROUTES.AccountActivation,
  loggedIn: ROUTES.ZolvaHome,
  loggedOut: ROUTES.ZolvaLanding,
} as const

/** Returns which part of the account area is open. A customer counts as logged in once the accounts are loaded. */
export function accountAreaSelector({ zolva: { jwt, accountActive, hasAccount } }: Pick<RootState, 'zolva'>) {
  if (!jwt || !hasAccount) return 'loggedOut'
  return accountActive ? 'loggedIn' : 'activation'
}

type Sight = {
  /** Opened on top of the account home. */
  page?: RouteName
  /** The account to show. The active one if left out. */
  loanAccountNo?: string
}

/**
 * Opens the account home and reloads the accounts. After a request whose answer got lost, the customer sees there
 * whether it was done. The account's forms are emptied.
 */
export function resetToAccountHome({ page, loanAccountNo }: Sight = {}) {
  const state = store.getState()
  const area = accountAreaSelector(state)
  const number = loanAccountNo ?? state.zolva.activeAccount?.account
  startOver(ROUTES.Zolva, HOMES[area], ...(page ? [{ name: page, params: { loanAccountNo: number } }] : []))
  emptyAccountForms()
  if (area !== 'loggedOut') store.dispatch(setSelectedAccount(number))
}

type Resettable = { reset: (state: { index: number; routes: { name: string }[] }) => void }

/** Leaves an account form: resets the stack to the account home and empties the forms. */
export function navigateToZolvaHome(
  navigation: Resettable,
  name: RouteName = HOMES[accountAreaSelector(store.getState())],
) {
  navigation.reset({ index: 0, routes: [{ name }] })
  emptyAccountForms()
}
