import { useCallback, useEffect, useRef, useState } from 'react'
import { appState } from '@/platform/appState'
import { whenFound } from '@/platform/reachabilityAtReturn'
import { onReturn } from '@/platform/returns'
import {
  fetchConfiguration,
  findMaintenance,
  findSpecialNotices,
  isMaintenancePlanned,
  keepConfiguration,
  type RemoteNotice,
} from './notices'
import { startAnew } from './startUp'

/** The lender's notices: the one that covers the app, and those that are read and put away. */
export function useNotices() {
  const [maintenance, setMaintenance] = useState<RemoteNotice>()
  const [specialNotices, setSpecialNotices] = useState<RemoteNotice[]>([])
  const shown = useRef<RemoteNotice>(undefined)
  const checks = useRef({ begun: 0, answered: 0 })

  /** True when a notice covers the app. One that goes makes room for the content that it held back. */
  const checkMaintenance = useCallback(async () => {
    const check = ++checks.current.begun
    const notice = await findMaintenance()
    // An earlier one that hung until now knows less than one that has answered since.
    if (check < checks.current.answered) return !!shown.current
    checks.current.answered = check
    const isOver = shown.current && !notice
    shown.current = notice
    setMaintenance(notice)
    if (isOver) startAnew()
    return !!notice
  }, [])

  useEffect(() => {
    async function start() {
      await fetchConfiguration()
      const notices = (await checkMaintenance()) ? [] : await findSpecialNotices()
      if (notices.length) setSpecialNotices(notices)
      await keepConfiguration()
    }
    // Without a configuration the app starts as it did the last time.
    start().catch(() => undefined)
  }, [checkMaintenance])

  useEffect(() => {
    if (!maintenance) return onReturn(lookWhetherItHasBegun)
    return appState.onChange(async phase => {
      if (phase !== 'active') return
      // Without a network yet the lender would seem to rest still.
      await whenFound()
      await fetchConfiguration().catch(() => undefined)
      await checkMaintenance()
    })

    /** One that was planned. Of a lender who is only out of order, each call tells. */
    async function lookWhetherItHasBegun() {
      await fetchConfiguration().catch(() => undefined)
      if (await isMaintenancePlanned()) await checkMaintenance()
    }
  }, [maintenance, checkMaintenance])

  return { maintenance, specialNotices, checkMaintenance }
}
