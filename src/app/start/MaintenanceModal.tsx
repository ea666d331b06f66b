import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { useDimensions } from '@/ui/dimensions'
import { NoticeCard } from './NoticeCard'
import { NoticeWindow } from './NoticeWindow'
import { wordsOf, type RemoteNotice } from './notices'

const RETRY_PAUSE_MS = 5000

/** Covers the app for as long as the lender's server rests. Only a passed check takes it away. */
export function MaintenanceModal({ notice, onRetry }: { notice: RemoteNotice; onRetry: () => void }) {
  const { width, height, isTablet, formWidth } = useDimensions()
  const [isResting, setResting] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  const { title, button } = wordsOf(notice, useLanguage())

  function retry() {
    setResting(true)
    timer.current = setTimeout(() => setResting(false), RETRY_PAUSE_MS)
    onRetry()
  }

  return (
    <NoticeWindow role="alertdialog" label={title} width={isTablet ? formWidth : width - 40}>
      <NoticeCard notice={notice} pictureHeight={180} maxHeight={height * 0.9}>
        {!!notice.button_en && <Button label={button} disabled={isResting} onPress={retry} />}
      </NoticeCard>
    </NoticeWindow>
  )
}
