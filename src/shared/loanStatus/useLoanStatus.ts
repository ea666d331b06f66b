import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { isLoginSelector, userInfoSelector } from '@/account/zolvaSlice'
import { showAlert } from '@/core/alerts'
import { updateIsFirstTimeChecking } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord, calculateProgress, type ApplicationRecord } from '@/core/helpers/applicationRecord'
import { trackCurrentScreen, getCurrentRouteName, goBack, isScreenInFront } from '@/core/navigation'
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
import { loadModule } from '@/platform/sharedCode'
import { getLoggedInCustomerId } from '@/shared/flow/flows'
import { resetLoanStatusFn } from './resetLoanStatusFn'

const loggedInCustomerSelector = (state: RootState) =>
  (isLoginSelector(state) && userInfoSelector(state)?.customerId) || undefined

/** Returns whether another customer than the applicant is logged in. */
function isOfAnotherCustomer({ customerId }: ApplicationRecord) {
  const holder = loggedInCustomerSelector(store.getState())
  return !!holder && !!customerId && holder !== customerId
}

/**
 * Returns the status of the application that was sent from this phone, without asking the lender:
 * - `loanProgress`: the last known progress in percent. It is 0 if there is no application, or if another customer is
 *   logged in.
 * - `isLoading`: whether a request for the stage of an application is running.
 */
export function useLoanStatus() {
  const isFocused = useIsFocused()
  const stage = useAppSelector(currentStageSelector)
  const holder = useAppSelector(loggedInCustomerSelector)
  const isLoading = !!useAppSelector(loadingLoanStatusSelector)
  const [loanProgress, setProgress] = useState(0)
  useEffect(() => {
    if (!isFocused) return
    let isLatest = true
    restoreProgress().then(progress => isLatest && setProgress(progress), captureErrorWithExtraData)
    return () => void (isLatest = false)
  }, [isFocused, stage, holder])
  return { isLoading, loanProgress }
}

/**
 * Returns the application's progress in percent. Restores the last known stage from the phone's storage until the
 * lender reports a newer one.
 */
async function restoreProgress() {
  const record = await applicationRecord.read()
  const stage = currentStageSelector(store.getState())
  if (record && isOfAnotherCustomer(record)) {
    if (stage) store.dispatch(resetLoanStatus())
    return 0
  }
  if (stage) return calculateProgress(stage)
  if (record?.stage) store.dispatch(getCurrentStageSuccess({ currentStage: record.stage }))
  return record?.progress ?? 0
}

/**
 * Requests the stage of the application that was sent from this phone, and shows it. If the phone has lost the
 * reference number, shows that the application is being processed, unless `silent` is true.
 * Doesn't wait for the lender's answer. Resolves to false if there is no application, if only its `nonce` is lost, or
 * if another customer is logged in. Otherwise resolves to true.
 * - `silent`: the app asks by itself. Shows the stage only on the home screen, and only if the stage is new or wasn't
 *   shown since the app started.
 * - `continueOther`: continues another application. Most popups then have a button for it.
 */
export async function getLatestStatus(silent = false, continueOther?: () => void) {
  const sent = await applicationRecord.read()
  if (!sent || isOfAnotherCustomer(sent)) return false
  const { referenceNumber, nonce, nonceCreateDate } = sent
  if (!referenceNumber) {
    // The reference number got lost with the lender's answer. All that is known is that the lender has the application.
    const { handleLoanStage } = await loadModule(() => import('./loanStage'))
    handleLoanStage({ stage: STL_STAGE.LOAN_PROCESSING_STAGE, silent, continueOther })
    return true
  }
  if (!nonce || !nonceCreateDate) return false
  requestAndShowStage({ referenceNumber, nonce, nonceCreateDate }, { silent, continueOther })
  return true
}

/** The stages that the customer was shown since the app started, in that order. */
const shownStages: string[] = []

type RequestOptions = {
  /** The app asks by itself. Shows only a new stage or the first since the app started, and only on the home screen. */
  silent?: boolean
  /** Continues another application. Most popups then have a button for it. */
  continueOther?: () => void
  /** Returns whether the screen that made the request is still in front. */
  isHere?: () => boolean
}

/**
 * Requests the stage of an application, which may have been sent from another device, and shows it. If the lender
 * doesn't know the application any more, shows an alert, and removes the application from this phone. Shows and removes
 * nothing if the customer has opened another screen or a `PopUp` meanwhile. `isHere` returns whether the screen that
 * made the request is still in front.
 */
export function requestAndShowStage(
  request: ApplicationKey,
  { silent = false, continueOther, isHere = trackCurrentScreen() }: RequestOptions = {},
) {
  const shownBefore = shownStages.length
  const customer = getLoggedInCustomerId(store.getState())
  /** New users see the terms of use in place of the home screen. */
  const isAtTerms = () =>
    (isScreenInFront(ROUTES.AppUsage) || isScreenInFront(ROUTES.Onboarding)) &&
    getLoggedInCustomerId(store.getState()) === customer
  // If the customer has opened another screen since, the answer isn't shown. They can ask again.
  const isStillWanted = () => silent || isHere() || isAtTerms()
  store.dispatch(
    getCurrentStage({
      request,
      silent,
      haveLoading: false,
      successCallback: report =>
        isStillWanted() &&
        void handleGetStatusSuccess(report, shownBefore, continueOther).catch(captureErrorWithExtraData),
      unknownCallback: () => isStillWanted() && void handleUnknown(request, silent).catch(captureErrorWithExtraData),
    }),
  )
}

/**
 * Requests the stage of the application that was sent from this phone, and shows it. Resolves to false if there is no
 * such application, or if another customer is logged in. A new application can then start. If the phone has lost the
 * key for the request, removes the application and also resolves to false.
 * `continueOther` continues another application. Most popups then have a button for it.
 */
export async function showApplicationStatus(continueOther?: () => void) {
  // A link can call this before any screen has read the phone's storage.
  await restoreProgress().catch(captureErrorWithExtraData)
  if (!currentStageSelector(store.getState())) return false
  if (await getLatestStatus(false, continueOther)) return true
  // The phone has lost the key to that application, so its status can't be requested any more.
  await resetLoanStatusFn()
  return false
}

/**
 * Returns whether a popup can show the status now. The home screen requests it by itself (`silent`), and shows it only
 * while in front. If a link requests it at the same time, the home screen's popup may be open already.
 */
function canShowStatus(silent?: boolean) {
  const route = getCurrentRouteName()
  return silent ? route === ROUTES.HomeScreen : route !== ROUTES.PopUp
}

/**
 * Shows an alert that the lender doesn't know the application any more. Removes it from the phone too, so that a new
 * one can start.
 */
async function handleUnknown({ referenceNumber }: ApplicationKey, silent: boolean) {
  // The home screen and a link may request the status at the same time. The customer gets only one alert.
  if (!canShowStatus(silent) || getCurrentRouteName() === ROUTES.AlertPopUp) return
  const message = 'common:LOANOFFER.EXPIRED'
  if (!(await applicationRecord.readFor(referenceNumber))) return silent ? undefined : showAlert({ message })
  await resetLoanStatusFn()
  showAlert({ message, primaryBtnTitle: 'swa:status.apply.button_label' }, { primaryBtnOnClick: startNewApplication })
}

function startNewApplication() {
  goBack()
  store.dispatch(setStartSWA(true))
}

async function handleGetStatusSuccess(report: StageReport, shownBefore: number, continueOther?: () => void) {
  const { stage, triggerPopUp, silent, sent, referenceNumber } = report
  // Since the request, the phone may have removed the application, or another customer may have logged in.
  if (!stage || (silent && (!sent || isOfAnotherCustomer(sent)))) return
  const { handleLoanStage } = await loadModule(() => import('./loanStage'))
  const progress = await calculateProgress(stage)
  if (!canShowStatus(silent)) return
  const stageId = `${referenceNumber} ${stage}`
  // The home screen and a link may request the status at the same time. Skips what the customer was shown since this
  // request.
  if (!continueOther && shownStages.slice(shownBefore).includes(stageId)) return
  if (triggerPopUp || !silent) shownStages.push(stageId)
  if (triggerPopUp && sent) {
    // Not awaited, because the customer could open another screen in the meantime.
    applicationRecord.merge({ stage, progress, previousStage: stage }).catch(captureErrorWithExtraData)
    store.dispatch(updateIsFirstTimeChecking(false))
  }
  handleLoanStage({ ...report, stage, continueOther })
}
