import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { CheckMark } from '@/forms/checks/CheckMark'
import { useLanguage, useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { Carousel, type CarouselHandle } from '@/ui/Carousel'
import { useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { Pressable } from '@/ui/press/Pressable'
import { NoticeCard } from './NoticeCard'
import { NoticeWindow } from './NoticeWindow'
import { dismissNotices, getNoticeTexts, type RemoteNotice } from './notices'

/**
 * Shows the lender's announcements, each on a page of its own. They return at the next start, unless the user has
 * ticked not to show them again.
 */
export function SpecialNotice({ specialNotice }: { specialNotice: RemoteNotice[] }) {
  const t = useTexts()
  const language = useLanguage()
  const { width, height, isTablet, formWidth } = useDimensions()
  const pages = useRef<CarouselHandle>(null)
  const [isOpen, setOpen] = useState(true)
  const [isDismissed, setDismissed] = useState(false)
  const cardWidth = (isTablet ? formWidth : width) * 0.9
  const last = specialNotice.length - 1
  // The height of the card differs from page to page.
  const [page, setPage] = useState(0)
  const [heights, setHeights] = useState<Record<number, number>>({})

  function dismiss() {
    setDismissed(true)
    dismissNotices(specialNotice).catch(() => undefined)
  }

  const renderPage = ({ item, index }: { item: RemoteNotice; index: number }) => {
    const { button } = getNoticeTexts(item, language)
    return (
      <NoticeCard
        notice={item}
        pictureHeight={160}
        maxHeight={height * 0.8}
        onHeight={height => setHeights(known => ({ ...known, [index]: height }))}
      >
        {index < last ? (
          <Button label={t('BUTTON.next')} onPress={() => pages.current?.snapToNext()} />
        ) : (
          <>
            <Pressable
              testID="tnc-checkbox"
              role="checkbox"
              aria-checked={isDismissed}
              aria-label={t('dont_show_again')}
              onPress={dismiss}
              style={styles.choice}
            >
              <CheckMark checked={isDismissed} />
              <Text size={12}>{t('dont_show_again')}</Text>
            </Pressable>
            {/* The last page always has a button, because there is no other way out. */}
            <Button label={button || t('confirm')} onPress={() => setOpen(false)} />
          </>
        )}
      </NoticeCard>
    )
  }

  return (
    <NoticeWindow
      role="dialog"
      label={specialNotice.map(notice => getNoticeTexts(notice, language).title).join(', ')}
      width={cardWidth}
      isOpen={isOpen}
    >
      <Carousel
        ref={pages}
        data={specialNotice}
        renderItem={renderPage}
        sliderWidth={cardWidth}
        autoplay={false}
        enableMomentum
        swipeThreshold={50}
        onBeforeSnapToItem={setPage}
        containerCustomStyle={{ height: heights[page] }}
      />
    </NoticeWindow>
  )
}

const styles = StyleSheet.create({
  choice: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 44 },
})
