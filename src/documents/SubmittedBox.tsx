/*
 * Renders a card with the submitted documents and, below them, the day on which the card appeared.
 * The parent supplies the documents, and each becomes a row that can be pressed only if it came
 * with a handler. The card loads nothing itself, and its one piece of state is the date.
 */
import dayjs from 'dayjs'
import { useState } from 'react'
import { View } from 'react-native'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

/**
 * The id serves as the React key, so it must be unique within one list.
 */
type Document = {
  id: string | number
  title: string
  /** Opens the document. */
  onPress?: () => void
}

/** Lists the documents that were submitted, with today's date. */
export function SubmittedBox({ documents }: { documents: Document[] }) {
  const t = useTexts('documentSubmission')
  const style = useStyle()
  // The initializer runs only on mount, so a card opened before midnight keeps its date when it
  // renders again after midnight.
  const [today] = useState(() => dayjs().format('YYYY / MM / DD'))
  return (
    <View style={style.card}>
      <SeparatorRounded />
      <View style={style.box}>
        <View role="list" style={style.list}>
          {documents.map(document => (
            <DocumentItem key={document.id} {...document} />
          ))}
        </View>
        <View>
          <Text size={12} color={COLORS.gray_700}>
            {t('submission_date')}
          </Text>
          <Text variant="bold">{today}</Text>
        </View>
      </View>
    </View>
  )
}

function DocumentItem({ title, onPress }: Document) {
  const style = useStyle()
  const { ICON_SIZE_M } = useIcons()
  // Shared by both branches below, so a row looks the same whether or not it can be pressed.
  const content = (
    <>
      <DocumentIcon {...ICON_SIZE_M} />
      <Text style={style.title}>{title}</Text>
    </>
  )
  return (
    <View role="listitem">
      {onPress ? (
        <DebouncedTouchableOpacity aria-label={title} style={style.item} onPress={onPress}>
          {content}
        </DebouncedTouchableOpacity>
      ) : (
        <View style={style.item}>{content}</View>
      )}
    </View>
  )
}

/**
 * On tablets the box has the width of a form and is centred; on phones it fills the screen between
 * paddings of 25. A long title shrinks and wraps instead of pushing past the edge of the row.
 */
const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  card: { marginTop: 16 },
  box: {
    gap: 16,
    paddingBottom: 24,
    ...(isTablet ? { width: formWidth, alignSelf: 'center' } : { paddingHorizontal: 25 }),
  },
  list: { gap: 4 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  title: { flexShrink: 1 },
}))
