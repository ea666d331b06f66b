import { store, type RootState } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { startOver } from '@/shared/flow/flowReset'
import { emptyAccountForms } from '@/shared/flow/flows'
import { setSelectedAccount } from './zolvaSlice'

/** The first page of each part of the account area. */
const HOMES = {
  activation: ROUTES.AccountActivation,
  loggedIn: ROUTES.ZolvaHome,
  loggedOut: ROUTES.ZolvaLanding,
} as const

/** The part of the account area that is open now. A login counts once its accounts are there. */
export function accountAreaSelector({ zolva: { jwt, accountActive, hasAccount } }: Pick<RootState, 'zolva'>) {
  if (!jwt || !hasAccount) return 'loggedOut'
  return accountActive ? 'loggedIn' : 'activation'
}

type Sight = {
  /** Over the account home. */
  page?: RouteName
  /** The one on screen, unless another is named. */
  loanAccountNo?: string
}

/** For whoever doesn't know what became of a request: the account as the lender has it now. The form is gone. */
export function lookAtAccount({ page, loanAccountNo }: Sight = {}) {
  const state = store.getState()
  const area = accountAreaSelector(state)
  const number = loanAccountNo ?? state.zolva.activeAccount?.account
  startOver(ROUTES.Zolva, HOMES[area], ...(page ? [{ name: page, params: { loanAccountNo: number } }] : []))
  emptyAccountForms()
  if (area !== 'loggedOut') store.dispatch(setSelectedAccount(number))
}

type Resettable = { reset: (state: { index: number; routes: { name: string }[] }) => void }

/** Leaves an account form: nothing stays of it, neither on the way back nor in the fields. */
export function navigateToZolvaHome(
  navigation: Resettable,
  name: RouteName = HOMES[accountAreaSelector(store.getState())],
) {
  navigation.reset({ index: 0, routes: [{ name }] })
  emptyAccountForms()
}
