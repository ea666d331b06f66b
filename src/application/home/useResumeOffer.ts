import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { isLoginSelector } from '@/account/zolvaSlice'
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

/** The unfinished application that home offers to resume. */
export function useResumeOffer(): ResumeStatus | undefined {
  const isFocused = useIsFocused()
  const isEnabled = useAppSelector(isResumeAppEnabledSelector)
  const marker = useAppSelector(resumeApplicationStatusSelector)
  const isLogin = useAppSelector(isLoginSelector)
  const isExisting = useAppSelector(isExistingCustomerSelector)
  const days = useAppSelector(resumeExpiryDaysSelector)

  // Steps that lie over the home screen change all this. The lender is asked once, when home is in front again.
  const isDue = useRef(true)
  useEffect(() => void (isDue.current = true), [isEnabled, marker, isLogin, isExisting, days])
  useEffect(() => {
    if (!isFocused || !isEnabled || !isDue.current) return
    lookAfter(marker).then(isDone => isDone && (isDue.current = false), captureErrorWithExtraData)
  }, [isFocused, isEnabled, marker, isLogin, isExisting, days])

  return isEnabled && marker?.status ? marker : undefined
}

async function lookAfter(marker?: ResumeStatus) {
  if (!marker) {
    const stored = await getResumeApplStatus()
    if (stored) store.dispatch(updateResumeStatus(stored))
    return !stored
  }
  if (!marker.status) return true
  const { processResumeStatus } = await fetchCode(() => import('./resumeCheck'))
  return processResumeStatus(marker)
}
