import { useEffect, useRef, useState } from 'react'
import { Modal, View } from 'react-native'
import { useLanguage } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { NoticeCard } from './NoticeCard'
import { wordsOf, type RemoteNotice } from './notices'

const RETRY_PAUSE_MS = 5000

/** Covers the app for as long as the lender's server rests. Only a passed check takes it away. */
export function MaintenanceModal({ notice, onRetry }: { notice: RemoteNotice; onRetry: () => void }) {
  const style = useStyle()
  const { height } = useDimensions()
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
    <Modal transparent animationType="fade" onRequestClose={() => undefined}>
      <View style={style.backdrop}>
        {/* It takes the keyboard itself: on a button the keyboard would scroll past the words. */}
        <View role="alertdialog" aria-modal aria-label={title} tabIndex={-1} style={style.card}>
          <NoticeCard notice={notice} pictureHeight={180} maxHeight={height * 0.9}>
            {!!notice.button_en && <Button label={button} disabled={isResting} onPress={retry} />}
          </NoticeCard>
        </View>
      </View>
    </Modal>
  )
}

const useStyle = makeStyle(({ responsiveSize, isTablet, formWidth }) => ({
  backdrop: { flex: 1, justifyContent: 'center', padding: 20, backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  card: {
    borderRadius: responsiveSize(12),
    backgroundColor: COLORS.white,
    overflow: 'hidden',
    outlineStyle: 'solid',
    outlineWidth: 0,
    ...(isTablet && { width: formWidth, alignSelf: 'center' }),
  },
}))
