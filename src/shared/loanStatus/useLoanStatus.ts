import { useEffect, useState } from 'react'
import { showAlert } from '@/core/alerts'
import { updateIsFirstTimeChecking } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord, calculateProgress } from '@/core/helpers/applicationRecord'
import { getCurrentRouteName, goBack } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import type { StlStage } from '@/core/tables/stages'
import {
  currentStageSelector,
  getCurrentStage,
  getCurrentStageSuccess,
  loadingLoanStatusSelector,
  setStartSWA,
} from '@/offer/online/stlSlice'
import type { ApplicationKey, StageReport } from '@/offer/online/types'
import { fetchCode } from '@/platform/sharedCode'
import { resetLoanStatusFn } from './resetLoanStatusFn'

/** How the application stands that was sent from this device. */
export function useLoanStatus() {
  const stage = useAppSelector(currentStageSelector)
  const isLoading = !!useAppSelector(loadingLoanStatusSelector)
  const [loanProgress, setProgress] = useState(0)
  useEffect(() => {
    let isLatest = true
    recall(stage).then(progress => isLatest && setProgress(progress), captureErrorWithExtraData)
    return () => void (isLatest = false)
  }, [stage])
  return { isLoading, loanProgress }
}

/** How far the application has come. Until the lender says more, its stage is the last one that was heard of. */
async function recall(stage?: StlStage) {
  if (stage) return calculateProgress(stage)
  const record = await applicationRecord.read()
  if (record?.stage && !currentStageSelector(store.getState())) {
    store.dispatch(getCurrentStageSuccess({ currentStage: record.stage }))
  }
  return record?.progress ?? 0
}

/**
 * Asks the lender how the application stands, and tells the customer: of what is new, or when the customer has asked.
 * False: this device knows of none that could be asked for.
 */
export async function getLatestStatus(silent = false) {
  const { referenceNumber, nonce, nonceCreateDate } = (await applicationRecord.read()) ?? {}
  if (!referenceNumber || !nonce || !nonceCreateDate) return false
  askForStage({ referenceNumber, nonce, nonceCreateDate }, silent)
  return true
}

/** The same for any application. A message may be about one that was sent from elsewhere. */
export function askForStage(request: ApplicationKey, silent = false) {
  store.dispatch(
    getCurrentStage({
      request,
      silent,
      haveLoading: false,
      successCallback: report => void handleGetStatusSuccess(report).catch(captureErrorWithExtraData),
      unknownCallback: () => void handleUnknown(request, silent).catch(captureErrorWithExtraData),
    }),
  )
}

/** Tells the customer how the application stands that was sent from this device. False: the next one can begin. */
export async function tellStatus() {
  const hasStage = () => !!currentStageSelector(store.getState())
  // A link can come here before any screen has read the phone's record.
  if (!hasStage()) await recall().catch(captureErrorWithExtraData)
  if (!hasStage()) return false
  if (await getLatestStatus()) return true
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
  if (!(await applicationRecord.of(referenceNumber))) return silent ? undefined : showAlert({ message })
  await resetLoanStatusFn()
  showAlert({ message, primaryBtnTitle: 'swa:status.apply.button_label' }, { primaryBtnOnClick: applyAnew })
}

function applyAnew() {
  goBack()
  store.dispatch(setStartSWA(true))
}

async function handleGetStatusSuccess(report: StageReport) {
  const { stage, triggerPopUp, silent, sent } = report
  // Meanwhile the phone may have forgotten the application that home has asked about.
  if (!stage || (silent && !sent)) return
  const { handleLoanStage } = await fetchCode(() => import('./loanStage'))
  const progress = await calculateProgress(stage)
  if (!canBeTold(silent)) return
  if (triggerPopUp && sent) {
    // Not awaited: in that time the customer could go on.
    applicationRecord.merge({ stage, progress, previousStage: stage }).catch(captureErrorWithExtraData)
    store.dispatch(updateIsFirstTimeChecking(false))
  }
  handleLoanStage({ ...report, stage })
}
