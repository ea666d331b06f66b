import type { Action } from '@reduxjs/toolkit'
import { call, put, race, select, take, type SagaGenerator } from 'typed-redux-saga'
import { callGatewayAsCustomer } from '@/account/customerRequests'
import {
  setPromptCanGoNextRoute,
  setPromptIsLogin,
  setPromptNextRoute,
  setPromptPasswordExpired,
  setPromptUsername,
} from '@/account/prompt/promptSlice'
import { AccountService } from '@/account/session/accountService'
import { endSession } from '@/account/session/endSession'
import {
  activeAccountNoSelector,
  activeAccountSelector,
  getZolvaAccountDetail,
  getZolvaAccountDetailSuccess,
  getZolvaUserInfoFailure,
  getZolvaUserInfoSuccess,
  jwtSelector,
  refreshAccount,
  resetZolvaLogout,
  setAccountActive,
  setActiveAccount,
  setActiveAccounts,
  setActiveInstallmentAccounts,
  setFirstTimeLogin,
  setHasAccount,
  setPosition,
  setPreselectAccountNo,
  setRefreshAccountDetails,
  setSelectedAccount,
  setZolvaLoginSuccess,
  setZolvaUpdateEmailSuccess,
  setZolvaUpdateStatementOptionSuccess,
} from '@/account/zolvaSlice'
import { showAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import { showSessionEnded } from '@/core/gateway/httpService'
import { trackCurrentScreen, navigate, getFocusedRoutes, type RouteParams } from '@/core/navigation'
import { withOverlaySaga } from '@/core/overlay'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { store, type RootState } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { onEvery, onLatest } from '@/core/sagaWatchers'
import { i18n } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { ACCOUNT_AREA_ROUTES } from '@/shared/flow/flows'
import { toast } from '@/ui/feedback/toast'
import { chooseActiveAccount, isActivated } from './chooseActiveAccount'

const accountState = ({ zolva }: RootState) => zolva

/** Handles the redux actions that load the customer's accounts and change the active one. */
export function* accountSaga() {
  // A newer load cancels the older one, whose amounts are outdated.
  yield* onLatest([setZolvaLoginSuccess, isRefreshWanted], zolvaLoginSuccessAction)
  yield* onLatest(setSelectedAccount, setSelectedAccountAction)
  yield* onLatest(refreshAccount, refreshAccountAction)
  yield* onEvery(getZolvaAccountDetail, zolvaRevolvingAccountDetails)
}

type Refresh = ReturnType<typeof setRefreshAccountDetails>
const isRefreshWanted = (action: Action): action is Refresh => setRefreshAccountDetails.match(action) && action.payload
/**
 * Returns whether an action replaces the active account. Without a number, `setSelectedAccount` loads the accounts, but
 * keeps the active one as it was.
 */
const isAccountSelected = (action: Action) => setSelectedAccount.match(action) && !!action.payload

/**
 * Loads the accounts after a login, an activation or a transfer. After a login or an activation it also opens the
 * account area, unless the customer has opened another screen meanwhile.
 */
function* zolvaLoginSuccessAction(action: ReturnType<typeof setZolvaLoginSuccess> | Refresh) {
  const isStillThere = (setZolvaLoginSuccess.match(action) && action.payload.isStillThere) || trackCurrentScreen()
  // After a transfer the customer is reading the receipt, so the accounts load without an overlay or error messages.
  const { refreshAccountDetails: silent } = yield* select(accountState)
  const load = () => loadAccounts(isStillThere, silent)
  yield* silent ? loadInBackground(load) : withOverlaySaga(load)
}

function* loadAccounts(isStillThere: () => boolean, silent: boolean): SagaGenerator<void> {
  const { hasAccount } = yield* select(accountState)
  try {
    // Read before the request, because nothing asynchronous may follow the answer. If the customer logged out
    // meanwhile, their accounts would be stored after the logout.
    const isTutorialSeen = yield* call(wasTutorialSeen)
    const answer = yield* callGatewayAsCustomer(token => loadCustomer(token, hasAccount, silent), { overlay: !silent })
    if (answer.outcome !== 'good') {
      if (!silent) showFailure(answer)
      yield* put(getZolvaUserInfoFailure())
      yield* put(setRefreshAccountDetails(false))
      // Without its accounts a login counts as failed.
      if (!hasAccount) endSession()
      return
    }
    const { userInfo } = answer.data
    if (!userInfo) return yield* endSessionWithoutAccounts()
    // Checked now, because the next steps close the login screen.
    const isOnScreen = isStillThere()
    if (!silent) yield* setScreenAfterLogin(isOnScreen)
    yield* storeAccounts(userInfo, isTutorialSeen)
    if (silent) return
    if (isOnScreen) navigate(ROUTES.Zolva)
  } finally {
    store.dispatch(setPromptIsLogin(false))
  }
}

/** Loads the customer's accounts. If they had accounts before, an answer without any counts as lost. */
async function loadCustomer(token: string, hasAccount: boolean, silent: boolean) {
  const answer = await AccountService.getZolvaUserInfo(token, { silent })
  const isNone = hasAccount && answer.outcome === 'good' && !answer.data.userInfo
  return isNone ? ({ outcome: 'lost', isShown: false } as const) : answer
}

/**
 * Sets the screen that opens after the login. If the login screen is in front, its parameter decides, because a link
 * may have changed it since. If the customer has opened any other screen, they stay there.
 */
function* setScreenAfterLogin(isOnScreen: boolean) {
  const page = getFocusedRoutes().at(-1)
  const isAtLogin = page?.name === ROUTES.ZolvaLogin
  if (isAtLogin) yield* put(setPromptNextRoute((page.params as RouteParams['ZolvaLogin'])?.routeAfterLogin))
  else if (!isOnScreen) yield* put(setPromptNextRoute(undefined))
}

function* endSessionWithoutAccounts() {
  endSession()
  yield* put(resetZolvaLogout())
  showAlert({
    header: 'zolva:account_not_found_title',
    message: 'zolva:account_not_found',
    primaryBtnTitle: 'zolva:understand',
  })
}

function* storeAccounts(userInfo: ZolvaUserInfo, isTutorialSeen: boolean) {
  const state = yield* select(accountState)
  const { accounts, activated, active, isActive, isFirstTime } = chooseActiveAccount(userInfo, state)

  yield* put(getZolvaUserInfoSuccess(userInfo))
  yield* put(setFirstTimeLogin(isFirstTime))
  yield* put(setRefreshAccountDetails(false))
  yield* put(setPreselectAccountNo(''))
  yield* put(getZolvaAccountDetailSuccess(accounts))
  yield* put(setActiveAccounts(activated))
  yield* put(setActiveInstallmentAccounts(userInfo.installmentAccountDetails ?? []))
  yield* put(setActiveAccount(active))
  if (!isTutorialSeen) yield* put(setPosition({ name: 'showTutorial', data: true }))

  yield* put(setPromptPasswordExpired(!!userInfo.passwordExpired))
  yield* put(setPromptCanGoNextRoute(accounts.every(isActivated)))
  yield* put(setPromptUsername(userInfo.username ?? ''))

  // These two open the account area, so they come last.
  yield* put(setAccountActive(isActive))
  yield* put(setHasAccount(true))
}

const wasTutorialSeen = () =>
  storage.get(STORAGES.ZOLVA_TUTORIAL).then(
    stored => stored === 'TRUE',
    () => false,
  )

/** Makes another account active. See the reducer of the same name. */
const setSelectedAccountAction = ({ payload }: ReturnType<typeof setSelectedAccount>) => showAccount(payload)

/**
 * Runs `load` in the background. If the customer changes their e-mail address or statement option meanwhile, `load`
 * starts again. Otherwise its answer would restore the old value.
 */
function* loadInBackground(load: () => SagaGenerator<void>): SagaGenerator<void> {
  const { hasChanged } = yield* race({
    isLoaded: call(load),
    hasChanged: take([setZolvaUpdateEmailSuccess, setZolvaUpdateStatementOptionSuccess]),
  })
  if (hasChanged) yield* loadInBackground(load)
}

function* refreshAccountAction() {
  const load = function* () {
    yield* showAccount(yield* select(activeAccountNoSelector), true)
  }
  // A load for one of these actions starts later and has newer amounts, so it replaces this one.
  yield* race([call(loadInBackground, load), take([setZolvaLoginSuccess, isRefreshWanted, isAccountSelected])])
}

function* showAccount(number?: string, silent = false): SagaGenerator<void> {
  const shown = yield* select(activeAccountNoSelector)
  const before = yield* select(activeAccountSelector)
  const token = yield* select(jwtSelector)
  const ask = (token: string) => AccountService.getZolvaUserInfo(token, { silent })
  const answer = yield* callGatewayAsCustomer(ask, { overlay: !silent })
  if (answer.outcome !== 'good') {
    if (!silent) showFailure(answer)
    // The session has expired. Without this message the customer would keep reading old amounts.
    else if (answer.status === 401 && isAccountAreaInFront()) showSessionEnded(token, answer.endedAt, true)
    return
  }
  const { userInfo } = answer.data
  if (!userInfo) return
  yield* put(getZolvaUserInfoSuccess(userInfo))
  yield* put(setActiveInstallmentAccounts(userInfo.installmentAccountDetails ?? []))
  const accounts = userInfo.accountDetails
  // If the customer has chosen another account meanwhile, that one stays active.
  const chosen = yield* select(activeAccountNoSelector)
  const wanted = number && chosen !== shown ? chosen : number
  const selected = accounts.find(({ account }) => account === wanted)
  if (!selected) return
  // The answer to the activation may have been lost, so the customer is told now that it has succeeded.
  if (before && !isActivated(before) && isActivated(selected) && selected.account === before.account) {
    toast.show(i18n.t('zolva:account_has_been_setup'))
  }
  yield* put(setAccountActive(isActivated(selected)))
  yield* put(setActiveAccount(selected))
  yield* put(setActiveAccounts(accounts.filter(isActivated)))
  yield* put(getZolvaAccountDetailSuccess(accounts))
}

/** Returns whether the account area is in front. A link may have opened another screen meanwhile. */
const isAccountAreaInFront = () => getFocusedRoutes().some(({ name }) => ACCOUNT_AREA_ROUTES.includes(name))

/** Reloads only the list of accounts. The active account isn't replaced. */
function* zolvaRevolvingAccountDetails() {
  const answer = yield* callGatewayAsCustomer(AccountService.getZolvaUserInfo)
  if (answer.outcome === 'good' && answer.data.userInfo) {
    yield* put(getZolvaAccountDetailSuccess(answer.data.userInfo.accountDetails))
    return
  }
  yield* put(getZolvaUserInfoFailure())
  if (answer.outcome !== 'good') showFailure(answer)
}
