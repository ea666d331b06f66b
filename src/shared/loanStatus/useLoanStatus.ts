import { useEffect, useState } from 'react'
import { updateIsFirstTimeChecking } from '@/app/appSlice'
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
} from '@/offer/loanOffer/stlSlice'
import type { StageReport } from '@/offer/loanOffer/types'
import { fetchCode } from '@/platform/sharedCode'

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

async function handleGetStatusSuccess(report: StageReport) {
  const { stage, triggerPopUp, silent } = report
  if (!stage) return
  const { handleLoanStage } = await fetchCode(() => import('./loanStage'))
  // Whoever has gone on meanwhile without having asked is told on the way back.
  if (silent && getCurrentRouteName() !== ROUTES.HomeScreen) return
  if (triggerPopUp) {
    await applicationRecord.merge({ stage, progress: await calculateProgress(stage), previousStage: stage })
    store.dispatch(updateIsFirstTimeChecking(false))
  }
  handleLoanStage({ ...report, stage })
}
