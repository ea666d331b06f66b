import { useCallback, useEffect, useRef, useState } from 'react'
import { appState } from '@/platform/appState'
import { waitForNetwork } from '@/platform/networkSearch'
import { onForeground } from '@/platform/foreground'
import {
  fetchRemoteConfig,
  findMaintenance,
  findSpecialNotices,
  isMaintenanceScheduled,
  storeRemoteConfig,
  type RemoteNotice,
} from './notices'
import { repeatStartRequests } from './startUp'

/**
 * Returns the lender's notices:
 * - `maintenance` must cover the app. Call `checkMaintenance` to check whether it still must.
 * - `specialNotices` are announcements, which the user can close.
 * Looks for notices at the start, and for scheduled maintenance also when the app returns to the foreground. After
 * maintenance, repeats the requests of the start.
 */
export function useNotices() {
  const [maintenance, setMaintenance] = useState<RemoteNotice>()
  const [specialNotices, setSpecialNotices] = useState<RemoteNotice[]>([])
  const shown = useRef<RemoteNotice>(undefined)
  const checks = useRef({ begun: 0, answered: 0 })

  /** Returns whether a notice covers the app. If the maintenance has ended, repeats the requests of the start. */
  const checkMaintenance = useCallback(async () => {
    const check = ++checks.current.begun
    const notice = await findMaintenance()
    // An earlier check that answers late must not replace the result of a newer one.
    if (check < checks.current.answered) return !!shown.current
    checks.current.answered = check
    const isOver = shown.current && !notice
    shown.current = notice
    setMaintenance(notice)
    if (isOver) repeatStartRequests()
    return !!notice
  }, [])

  useEffect(() => {
    async function start() {
      await fetchRemoteConfig()
      const notices = (await checkMaintenance()) ? [] : await findSpecialNotices()
      if (notices.length) setSpecialNotices(notices)
      await storeRemoteConfig()
    }
    // Without the remote configuration, the app starts without notices.
    start().catch(() => undefined)
  }, [checkMaintenance])

  useEffect(() => {
    if (!maintenance) return onForeground(checkSchedule)
    return appState.onChange(async phase => {
      if (phase !== 'active') return
      // Until the phone has a network, the lender would still seem to be under maintenance.
      await waitForNetwork()
      await fetchRemoteConfig().catch(() => undefined)
      await checkMaintenance()
    })

    /** Only for scheduled maintenance. Any other failure of the lender shows when a request fails. */
    async function checkSchedule() {
      await fetchRemoteConfig().catch(() => undefined)
      if (await isMaintenanceScheduled()) await checkMaintenance()
    }
  }, [maintenance, checkMaintenance])

  return { maintenance, specialNotices, checkMaintenance }
}
