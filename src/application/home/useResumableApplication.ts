import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { isLoginSelector, userInfoSelector } from '@/account/zolvaSlice'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { getResumeApplStatus, type ResumeStatus } from '@/application/resume/resumeStatus'
import {
  isResumeAppEnabledSelector,
  resumeApplicationStatusSelector,
  resumeExpiryDaysSelector,
  updateResumeStatus,
} from '@/application/resume/resumeApplicationSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { store, useAppSelector } from '@/core/store'
import { loadModule } from '@/platform/sharedCode'
import type { ResumeCheckResult } from './resumeCheck'

type ResumeOffer = {
  /** The unfinished application that the home screen offers to resume. */
  unfinished?: ResumeStatus
  /** True while it isn't known yet whether there is an application to resume. */
  isUndecided: boolean
}

/**
 * Returns the `unfinished` application that the home screen offers to resume. `isUndecided` is true while the app
 * doesn't know yet whether there is one. When the home screen has focus, asks the lender whether the application can
 * still be resumed. If it can't, removes the application from this phone, and usually an alert shows why.
 */
export function useResumableApplication(): ResumeOffer {
  const isFocused = useIsFocused()
  const isEnabled = useAppSelector(isResumeAppEnabledSelector)
  const resumeStatus = useAppSelector(resumeApplicationStatusSelector)
  const customerId = useAppSelector(state => isLoginSelector(state) && userInfoSelector(state)?.customerId)
  const [isOtherApplicants, setOthers] = useState(false)
  const isExisting = useAppSelector(isExistingCustomerSelector)
  const days = useAppSelector(resumeExpiryDaysSelector)

  // These values may change while other screens cover the home screen. The check then runs once, when it has focus
  // again.
  const needsCheck = useRef(true)
  useEffect(() => void (needsCheck.current = true), [isEnabled, resumeStatus, customerId, isExisting, days])
  useEffect(() => {
    if (!isFocused || !isEnabled || !needsCheck.current) return
    checkUnfinished(resumeStatus).then(progress => {
      if (progress !== 'UNKNOWN') needsCheck.current = false
      setOthers(progress === 'OTHERS')
    }, captureErrorWithExtraData)
  }, [isFocused, isEnabled, resumeStatus, customerId, isExisting, days])

  // If this phone has no unfinished application, the home screen needn't wait for the lender.
  const [hasNoneStored, setHasNone] = useState(false)
  useEffect(() => void getResumeApplStatus().then(stored => setHasNone(!stored?.status)), [])

  return {
    // The lender finds an application by its form id. Without one it can't be resumed.
    unfinished:
      isEnabled && resumeStatus?.status && resumeStatus.resumeFormId && !isOtherApplicants ? resumeStatus : undefined,
    isUndecided: resumeStatus ? isEnabled === undefined : isEnabled !== false && !hasNoneStored,
  }
}

async function checkUnfinished(resumeStatus?: ResumeStatus): Promise<ResumeCheckResult> {
  if (!resumeStatus) {
    const stored = await getResumeApplStatus()
    if (stored) store.dispatch(updateResumeStatus(stored))
    return stored ? 'UNKNOWN' : 'OVER'
  }
  if (!resumeStatus.status) return 'OVER'
  const { processResumeStatus } = await loadModule(() => import('./resumeCheck'))
  return processResumeStatus(resumeStatus)
}
