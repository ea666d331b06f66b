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
  /** The application that home offers to resume. */
  unfinished?: ResumeStatus
  /** The phone may remember one, and the lender has not said yet whether it can be resumed. */
  isUndecided: boolean
}

export function useResumeOffer(): ResumeOffer {
  const isFocused = useIsFocused()
  const isEnabled = useAppSelector(isResumeAppEnabledSelector)
  const marker = useAppSelector(resumeApplicationStatusSelector)
  const holder = useAppSelector(state => isLoginSelector(state) && userInfoSelector(state)?.customerId)
  const [isOthers, setOthers] = useState(false)
  const isExisting = useAppSelector(isExistingCustomerSelector)
  const days = useAppSelector(resumeExpiryDaysSelector)

  // Steps that lie over the home screen change all this. The lender is asked once, when home is in front again.
  const isDue = useRef(true)
  useEffect(() => void (isDue.current = true), [isEnabled, marker, holder, isExisting, days])
  useEffect(() => {
    if (!isFocused || !isEnabled || !isDue.current) return
    lookAfter(marker).then(progress => {
      if (progress !== 'UNKNOWN') isDue.current = false
      setOthers(progress === 'OTHERS')
    }, captureErrorWithExtraData)
  }, [isFocused, isEnabled, marker, holder, isExisting, days])

  // After a start the phone is asked first: who has nothing to resume need not wait for the lender.
  const [hasNone, setHasNone] = useState(false)
  useEffect(() => void getResumeApplStatus().then(stored => setHasNone(!stored?.status)), [])

  return {
    // By its number the lender finds it. Without one nobody can go on with it.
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
