import { useEffect, useState } from 'react'
import { updateIsFirstTimeChecking } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord, calculateProgress } from '@/core/helpers/applicationRecord'
import { getCurrentRouteName } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import type { StlStage } from '@/core/tables/stages'
import {
  currentStageSelector,
  getCurrentStage,
  getCurrentStageSuccess,
  loadingLoanStatusSelector,
  updateStlApplication,
} from '@/offer/online/stlSlice'
import type { StageReport } from '@/offer/online/types'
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
  const request = { referenceNumber, nonce, nonceCreateDate }
  store.dispatch(updateStlApplication({ ...request, requestType: 'NONCE' }))
  store.dispatch(
    getCurrentStage({
      request,
      silent,
      haveLoading: false,
      successCallback: report => void handleGetStatusSuccess(report).catch(captureErrorWithExtraData),
    }),
  )
  return true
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

async function handleGetStatusSuccess(report: StageReport) {
  const { stage, triggerPopUp, silent } = report
  if (!stage) return
  const { handleLoanStage } = await fetchCode(() => import('./loanStage'))
  const progress = await calculateProgress(stage)
  const route = getCurrentRouteName()
  // When home asks by itself, whoever has left it meanwhile is told on the way back. When a link asks beside it, home's
  // popup may lie open already.
  if (silent ? route !== ROUTES.HomeScreen : route === ROUTES.PopUp) return
  if (triggerPopUp) {
    // Not awaited: in that time the customer could go on.
    applicationRecord.merge({ stage, progress, previousStage: stage }).catch(captureErrorWithExtraData)
    store.dispatch(updateIsFirstTimeChecking(false))
  }
  handleLoanStage({ ...report, stage })
}
