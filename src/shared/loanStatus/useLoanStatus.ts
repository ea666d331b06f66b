import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { isLoginSelector, userInfoSelector } from '@/account/zolvaSlice'
import { showAlert } from '@/core/alerts'
import { updateIsFirstTimeChecking } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord, calculateProgress, type ApplicationRecord } from '@/core/helpers/applicationRecord'
import { trackCurrentScreen, getCurrentRouteName, goBack, isInFront } from '@/core/navigation'
import { store, useAppSelector, type RootState } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STL_STAGE } from '@/core/tables/stages'
import {
  currentStageSelector,
  getCurrentStage,
  getCurrentStageSuccess,
  loadingLoanStatusSelector,
  resetLoanStatus,
  setStartSWA,
} from '@/offer/online/stlSlice'
import type { ApplicationKey, StageReport } from '@/offer/online/types'
import { fetchCode } from '@/platform/sharedCode'
import { loggedInCustomer } from '@/shared/flow/flows'
import { resetLoanStatusFn } from './resetLoanStatusFn'

const holderSelector = (state: RootState) =>
  (isLoginSelector(state) && userInfoSelector(state)?.customerId) || undefined

/** Somebody else is logged in. The application waits for its own applicant. */
function isOthers({ customerId }: ApplicationRecord) {
  const holder = holderSelector(store.getState())
  return !!holder && !!customerId && holder !== customerId
}

/** How the application stands that was sent from this device, perhaps while another screen lay over this one. */
export function useLoanStatus() {
  const isFocused = useIsFocused()
  const stage = useAppSelector(currentStageSelector)
  const holder = useAppSelector(holderSelector)
  const isLoading = !!useAppSelector(loadingLoanStatusSelector)
  const [loanProgress, setProgress] = useState(0)
  useEffect(() => {
    if (!isFocused) return
    let isLatest = true
    recall().then(progress => isLatest && setProgress(progress), captureErrorWithExtraData)
    return () => void (isLatest = false)
  }, [isFocused, stage, holder])
  return { isLoading, loanProgress }
}

/** How far the application has come. Until the lender says more, its stage is the last one that was heard of. */
async function recall() {
  const record = await applicationRecord.read()
  const stage = currentStageSelector(store.getState())
  if (record && isOthers(record)) {
    if (stage) store.dispatch(resetLoanStatus())
    return 0
  }
  if (stage) return calculateProgress(stage)
  if (record?.stage) store.dispatch(getCurrentStageSuccess({ currentStage: record.stage }))
  return record?.progress ?? 0
}

/**
 * Asks the lender how the application stands, and tells the customer: of what is new, or when the customer has asked.
 * False: this device knows of none that could be asked for.
 */
export async function getLatestStatus(silent = false, goOnWithOther?: () => void) {
  const sent = await applicationRecord.read()
  if (!sent || isOthers(sent)) return false
  const { referenceNumber, nonce, nonceCreateDate } = sent
  if (!referenceNumber) {
    // The number got lost on the way. All that is known is that the lender has the application.
    const { handleLoanStage } = await fetchCode(() => import('./loanStage'))
    handleLoanStage({ stage: STL_STAGE.LOAN_PROCESSING_STAGE, silent, goOnWithOther })
    return true
  }
  if (!nonce || !nonceCreateDate) return false
  askForStage({ referenceNumber, nonce, nonceCreateDate }, { silent, goOnWithOther })
  return true
}

/** What the customer was told since the app began, in its order. */
const told: string[] = []

type Question = {
  silent?: boolean
  goOnWithOther?: () => void
  /** Whether the page that asks is still in front. */
  isHere?: () => boolean
}

/** The same for any application. A message may be about one that was sent from elsewhere. */
export function askForStage(
  request: ApplicationKey,
  { silent = false, goOnWithOther, isHere = trackCurrentScreen() }: Question = {},
) {
  const toldBefore = told.length
  const customer = loggedInCustomer(store.getState())
  /** Whoever is new reads the terms of use where home will be. */
  const isAtTerms = () =>
    (isInFront(ROUTES.AppUsage) || isInFront(ROUTES.Onboarding)) && loggedInCustomer(store.getState()) === customer
  // Whoever has pressed for it and opened something else since can press again.
  const isAwaited = () => silent || isHere() || isAtTerms()
  store.dispatch(
    getCurrentStage({
      request,
      silent,
      haveLoading: false,
      successCallback: report =>
        isAwaited() && void handleGetStatusSuccess(report, toldBefore, goOnWithOther).catch(captureErrorWithExtraData),
      unknownCallback: () => isAwaited() && void handleUnknown(request, silent).catch(captureErrorWithExtraData),
    }),
  )
}

/**
 * Tells the customer how the application stands that was sent from this device. Whoever has come for another one gets on
 * to it from there. False: the next one can begin.
 */
export async function tellStatus(goOnWithOther?: () => void) {
  // A link can come here before any screen has read the phone's record.
  await recall().catch(captureErrorWithExtraData)
  if (!currentStageSelector(store.getState())) return false
  if (await getLatestStatus(false, goOnWithOther)) return true
  // The phone no longer knows what opens that application, so nobody can be asked how it stands.
  await resetLoanStatusFn()
  return false
}

/**
 * When home asks by itself, whoever has left it meanwhile is told on the way back. When a link asks beside it, home's
 * popup may lie open already.
 */
function canBeTold(silent?: boolean) {
  const route = getCurrentRouteName()
  return silent ? route === ROUTES.HomeScreen : route !== ROUTES.PopUp
}

/** The lender has forgotten the application, so the phone does too, and the next one can begin. */
async function handleUnknown({ referenceNumber }: ApplicationKey, silent: boolean) {
  // Two who have asked at once get two answers, and the customer reads one.
  if (!canBeTold(silent) || getCurrentRouteName() === ROUTES.AlertPopUp) return
  const message = 'common:LOANOFFER.EXPIRED'
  if (!(await applicationRecord.readFor(referenceNumber))) return silent ? undefined : showAlert({ message })
  await resetLoanStatusFn()
  showAlert({ message, primaryBtnTitle: 'swa:status.apply.button_label' }, { primaryBtnOnClick: applyAnew })
}

function applyAnew() {
  goBack()
  store.dispatch(setStartSWA(true))
}

async function handleGetStatusSuccess(report: StageReport, toldBefore: number, goOnWithOther?: () => void) {
  const { stage, triggerPopUp, silent, sent, referenceNumber } = report
  // Meanwhile the phone may have forgotten the application that home has asked about, or somebody else has logged in.
  if (!stage || (silent && (!sent || isOthers(sent)))) return
  const { handleLoanStage } = await fetchCode(() => import('./loanStage'))
  const progress = await calculateProgress(stage)
  if (!canBeTold(silent)) return
  const news = `${referenceNumber} ${stage}`
  // Home and a link may ask at once, and the customer has read the first answer.
  if (!goOnWithOther && told.slice(toldBefore).includes(news)) return
  if (triggerPopUp || !silent) told.push(news)
  if (triggerPopUp && sent) {
    // Not awaited: in that time the customer could go on.
    applicationRecord.merge({ stage, progress, previousStage: stage }).catch(captureErrorWithExtraData)
    store.dispatch(updateIsFirstTimeChecking(false))
  }
  handleLoanStage({ ...report, stage, goOnWithOther })
}
