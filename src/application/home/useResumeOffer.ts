import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { isLoginSelector, userInfoSelector } from '@/account/zolvaSlice'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { getResumeApplStatus, type ResumeStatus } from '@/application/resume/marker'
import {
  isResumeAppEnabledSelector,
  resumeApplicationStatusSelector,
  resumeExpiryDaysSelector,
  updateResumeStatus,
} from '@/application/resume/resumeApplicationSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { store, useAppSelector } from '@/core/store'
import { fetchCode } from '@/platform/sharedCode'
import type { ResumeProgress } from './resumeCheck'

type ResumeOffer = {
  /** The unfinished application that the home screen offers to resume. */
  unfinished?: ResumeStatus
  /** True while it isn't known yet whether there is an application to resume. */
  isUndecided: boolean
}

/**
 * Returns the unfinished application of this phone, if it can be resumed. Checks it with the lender while the home
 * screen has focus.
 */
export function useResumeOffer(): ResumeOffer {
  const isFocused = useIsFocused()
  const isEnabled = useAppSelector(isResumeAppEnabledSelector)
  const marker = useAppSelector(resumeApplicationStatusSelector)
  const holder = useAppSelector(state => isLoginSelector(state) && userInfoSelector(state)?.customerId)
  const [isOthers, setOthers] = useState(false)
  const isExisting = useAppSelector(isExistingCustomerSelector)
  const days = useAppSelector(resumeExpiryDaysSelector)

  // These values may change while other screens cover the home screen. The check then runs once, when it has focus
  // again.
  const isDue = useRef(true)
  useEffect(() => void (isDue.current = true), [isEnabled, marker, holder, isExisting, days])
  useEffect(() => {
    if (!isFocused || !isEnabled || !isDue.current) return
    lookAfter(marker).then(progress => {
      if (progress !== 'UNKNOWN') isDue.current = false
      setOthers(progress === 'OTHERS')
    }, captureErrorWithExtraData)
  }, [isFocused, isEnabled, marker, holder, isExisting, days])

  // If this phone has no unfinished application, the home screen needn't wait for the lender.
  const [hasNone, setHasNone] = useState(false)
  useEffect(() => void getResumeApplStatus().then(stored => setHasNone(!stored?.status)), [])

  return {
    // The lender finds an application by its form id. Without one it can't be resumed.
    unfinished: isEnabled && marker?.status && marker.resumeFormId && !isOthers ? marker : undefined,
    isUndecided: marker ? isEnabled === undefined : isEnabled !== false && !hasNone,
  }
}

async function lookAfter(marker?: ResumeStatus): Promise<ResumeProgress> {
  if (!marker) {
    const stored = await getResumeApplStatus()
    if (stored) store.dispatch(updateResumeStatus(stored))
    return stored ? 'UNKNOWN' : 'OVER'
  }
  if (!marker.status) return 'OVER'
  const { processResumeStatus } = await fetchCode(() => import('./resumeCheck'))
  return processResumeStatus(marker)
}
