import { useRef, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { RADIO_LIST_ROLE } from '@/ui/radioListRole'
import { Text } from '@/ui/Text'
import { LoadingRowsWithRetry } from './listPlaceholders'
import { SheetRow } from './SheetRow'

/** The height of a row, in points of the design. */
export const ITEM_HEIGHT = 50
const SEPARATOR_HEIGHT = 1

type BottomSheetContentProps<Row> = {
  data: readonly Row[]
  getLabel: (row: Row) => string
  /** What is chosen from the list, for screen readers. */
  label?: string
  /** Returns whether a row is the chosen one. The list opens scrolled to it. */
  isCurrent?: (row: Row) => boolean
  isCentred?: boolean
  /** A text on a band above the rows. */
  band?: string
  /** A text below the last row. */
  remark?: string
  onPick: (row: Row) => void
  /**
   * Loads the rows again. Pass it while they may still be loading: without rows, the list then shows that it is
   * loading, and offers to try again after a while. Without `onRetry`, it says that nothing was found.
   */
  onRetry?: () => void
}

/** Shows the list of a sheet, in which a press chooses a row. */
export function BottomSheetContent<Row>({
  data,
  getLabel,
  label,
  isCurrent = () => false,
  isCentred,
  band,
  remark,
  onPick,
  onRetry,
}: BottomSheetContentProps<Row>) {
  const t = useTexts()
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const [attempt, setAttempt] = useState(0)
  const pitch = responsiveSize(ITEM_HEIGHT) + SEPARATOR_HEIGHT
  const first = Math.max(0, data.findIndex(isCurrent))

  const list = useRef<FlatList<Row>>(null)

  if (!data.length) {
    return (
      <View style={styles.empty}>
        {onRetry ? (
          <LoadingRowsWithRetry
            key={attempt}
            onRetry={() => {
              setAttempt(attempt + 1)
              onRetry()
            }}
          />
        ) : (
          <Text color={COLORS.gray_700}>{t('no_result')}</Text>
        )}
      </View>
    )
  }
  const rows = (
    <FlatList
      ref={list}
      role={RADIO_LIST_ROLE}
      aria-label={label}
      data={data}
      keyExtractor={(_row, index) => String(index)}
      getItemLayout={(_rows, index) => ({ length: pitch, offset: pitch * index, index })}
      // Also called after a search, which changes the rows.
      onContentSizeChange={() => list.current?.scrollToOffset({ offset: first * pitch, animated: false })}
      renderItem={({ item }) => (
        <View style={{ height: pitch }}>
          <SheetRow
            label={getLabel(item)}
            isCurrent={isCurrent(item)}
            isCentred={isCentred}
            numberOfLines={2}
            onPress={() => onPick(item)}
          />
          <View style={styles.line} />
        </View>
      )}
      keyboardShouldPersistTaps="handled"
      onScrollBeginDrag={dismissKeyboard}
      ListFooterComponent={
        remark ? (
          <Text size={12} align="center" color={COLORS.gray_700} style={styles.remark}>
            {remark}
          </Text>
        ) : null
      }
      style={style.list}
    />
  )
  return (
    <>
      {band && (
        <View style={style.band}>
          <Text size={12} color={COLORS.gray_700}>
            {band}
          </Text>
        </View>
      )}
      {rows}
    </>
  )
}

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', paddingTop: 24 },
  line: { height: SEPARATOR_HEIGHT, backgroundColor: COLORS.gray_300 },
  remark: { paddingHorizontal: 20, paddingVertical: 12 },
})

const useStyle = makeStyle(({ isTablet, formWidth, responsiveSize }) => ({
  list: { flex: 1, ...(isTablet && { width: formWidth, alignSelf: 'center' }) },
  band: {
    height: responsiveSize(30),
    justifyContent: 'center',
    paddingHorizontal: 20,
    backgroundColor: COLORS.gray_200,
    ...(isTablet && { width: formWidth, alignSelf: 'center' }),
  },
}))
