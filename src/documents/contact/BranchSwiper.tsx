/*
 * Keeps a row of cards and the selected branch in step, in both directions. A new selection
 * scrolls its card to the front, and a card that comes to rest in front is reported through
 * `onSelectMarker`. The selection itself belongs to the parent. Offsets count in whole cards, so
 * card `index` is in front at `index * cardWidth`.
 */
import { useEffect, useRef } from 'react'
import { FlatList, StyleSheet } from 'react-native'
import type { Branch } from '@/core/reference/optionSlice'
import { useDimensions } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { getSnapProps } from '@/ui/getSnapProps'
import { BranchDetail } from './BranchDetail'
import { getBranchKey } from './BranchList'

/** Width of the strip at each side that shows the neighbours of the card in front, in points. */
const SIDE = 32
/** How long the cards must stand still before the one in front is selected, in milliseconds. */
const REST_MS = 120

type BranchSwiperProps = {
  list: readonly Branch[]
  selectedBranch?: Branch
  onSelectMarker: (branch?: Branch) => void
}

/** Shows the branches as a row of cards, which follows the selection on the map. */
export function BranchSwiper({ list, selectedBranch, onSelectMarker }: BranchSwiperProps) {
  // In a window of 390 points a card is 326 wide, which leaves 32 at each side.
  const cardWidth = useDimensions().windowWidth - 2 * SIDE
  const strip = useRef<FlatList<Branch>>(null)
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Stops a pending timer on unmount, so no selection is reported afterwards.
  useEffect(() => () => clearTimeout(rest.current), [])
  // A different list starts at its first card, without animation, as the old position means
  // nothing in it.
  useEffect(() => strip.current?.scrollToOffset({ offset: 0, animated: false }), [list])

  const goTo = (index: number) => strip.current?.scrollToOffset({ offset: index * cardWidth, animated: true })
  const selected = list.findIndex(({ branchCode }) => branchCode === selectedBranch?.branchCode)
  // Without a match `selected` is -1 and the row stays put. A changed card width moves the
  // offsets, so the card is brought to the front again.
  useEffect(() => {
    if (selected >= 0) strip.current?.scrollToOffset({ offset: selected * cardWidth, animated: true })
  }, [selected, cardWidth])

  return (
    <FlatList
      ref={strip}
      horizontal
      data={list}
      keyExtractor={getBranchKey}
      renderItem={({ item, index }) => (
        <DebouncedPressable
          role="none"
          tabIndex={-1}
          accessible={false}
          style={{ width: cardWidth, padding: 8 }}
          onPress={() => {
            onSelectMarker(item)
            // Needed when the pressed card is already selected: the index stays the same then, and
            // the effect above does not run.
            goTo(index)
          }}
        >
          <BranchDetail detail={item} />
        </DebouncedPressable>
      )}
      getItemLayout={(_data, index) => ({ length: cardWidth, offset: SIDE + cardWidth * index, index })}
      {...getSnapProps(list.length, cardWidth)}
      overScrollMode="never"
      bounces={false}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        const { x } = nativeEvent.contentOffset
        clearTimeout(rest.current)
        // Each scroll event restarts the wait, so cards passed on the way are not selected. With
        // cards of 326, x = 500 gives 1.53 and selects index 2. In an empty list the result is
        // undefined, which the callback accepts.
        rest.current = setTimeout(() => onSelectMarker(list[Math.round(x / cardWidth)]), REST_MS)
      }}
      style={styles.strip}
      contentContainerStyle={styles.cards}
    />
  )
}

/**
 * The side padding must equal the `SIDE` in `getItemLayout`, or the computed offsets miss the
 * cards.
 */
const styles = StyleSheet.create({
  strip: { position: 'absolute', left: 0, right: 0, bottom: 16, flexGrow: 0 },
  cards: { alignItems: 'flex-end', paddingHorizontal: SIDE },
})
