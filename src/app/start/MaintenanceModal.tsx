import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { useDimensions } from '@/ui/dimensions'
import { NoticeCard } from './NoticeCard'
import { NoticeWindow } from './NoticeWindow'
import { getNoticeTexts, type RemoteNotice } from './notices'

const RETRY_PAUSE_MS = 5000

/**
 * Covers the app with a notice while the lender's server can't be used. `onRetry` is called by its button, and must
 * check the server again.
 */
export function MaintenanceModal({ notice, onRetry }: { notice: RemoteNotice; onRetry: () => void }) {
  const { width, height, isTablet, formWidth } = useDimensions()
  const [isPausing, setPausing] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  const { title, button } = getNoticeTexts(notice, useLanguage())

  function retry() {
    setPausing(true)
    timer.current = setTimeout(() => setPausing(false), RETRY_PAUSE_MS)
    onRetry()
  }

  return (
    <NoticeWindow role="alertdialog" label={title} width={isTablet ? formWidth : width - 40}>
      <NoticeCard notice={notice} pictureHeight={180} maxHeight={height * 0.9}>
        {!!notice.button_en && <Button label={button} disabled={isPausing} onPress={retry} />}
      </NoticeCard>
    </NoticeWindow>
  )
}
