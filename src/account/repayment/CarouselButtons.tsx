import { useRef, useState, type ReactNode, type Ref } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { KEEP_INPUT_FOCUS } from '@/forms/inputs/TextBox'
import { COLORS } from '@/ui/colors'
import { getSnapProps } from '@/ui/getSnapProps'
import { Touchable } from '@/ui/press/Touchable'
import { RADIO_LIST_ROLE } from '@/ui/radioListRole'
import { Text } from '@/ui/Text'

export type CarouselButton<Value extends string = string> = {
  /** Read by screen readers in place of the icon. */
  label: string
  value: Value
  /** Returns the icon, enlarged by `scale`. */
  icon: (scale: number) => ReactNode
  /** The border of the selected button. */
  borderColor: string
}

type CarouselButtonsProps<Value extends string> = {
  /** The ref of the row of buttons, without the label above it. */
  ref?: Ref<View>
  label?: string
  labelStyle?: StyleProp<TextStyle>
  items: readonly CarouselButton<Value>[]
  /** How many buttons fit into the row. */
  noOfItems?: number
  initialIndex?: number
  onPressed: (item: CarouselButton<Value>, index: number) => void
  style?: StyleProp<ViewStyle>
}

/**
 * Shows a row of large icon buttons, one of which is selected. If not all fit, the row scrolls. A press on a button at
 * the edge then scrolls the next one into view.
 */
export function CarouselButtons<Value extends string>({
  ref,
  label,
  labelStyle,
  items,
  noOfItems = 3,
  initialIndex = 0,
  onPressed,
  style,
}: CarouselButtonsProps<Value>) {
  const [selected, setSelected] = useState(() => Math.max(0, Math.min(initialIndex, items.length - 1)))
  const [width, setWidth] = useState(0)
  const row = useRef<ScrollView>(null)
  const offset = useRef(0)
  const itemWidth = getButtonWidth(items.length, noOfItems, width)

  function press(item: CarouselButton<Value>, index: number) {
    setSelected(index)
    const target = findScrollIndex(index, {
      count: items.length,
      visibleCount: noOfItems,
      width,
      offset: offset.current,
    })
    if (target !== undefined) row.current?.scrollTo({ x: target * itemWidth, animated: true })
    onPressed(item, index)
  }

  return (
    <View style={style} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {!!label && (
        <Text align="center" style={[styles.label, labelStyle]}>
          {label}
        </Text>
      )}
      <View ref={ref} collapsable={false} style={styles.row}>
        {width > 0 && (
          <ScrollView
            ref={row}
            horizontal
            role={RADIO_LIST_ROLE}
            aria-label={label}
            bounces={false}
            overScrollMode="never"
            showsHorizontalScrollIndicator={false}
            scrollEnabled={items.length > noOfItems}
            {...getSnapProps(items.length, itemWidth)}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => (offset.current = nativeEvent.contentOffset.x)}
            style={styles.row}
            contentContainerStyle={styles.items}
          >
            {items.map((item, index) => {
              const isSelected = index === selected
              return (
                <Touchable
                  key={item.value}
                  role="radio"
                  aria-label={item.label}
                  aria-checked={isSelected}
                  activeOpacity={0.8}
                  style={[styles.item, { width: itemWidth }]}
                  onPress={() => press(item, index)}
                  {...KEEP_INPUT_FOCUS}
                >
                  <View style={[styles.square, isSelected && { borderColor: item.borderColor }]}>
                    <View style={!isSelected && styles.faint}>{item.icon(isSelected ? 1.8 : 1.5)}</View>
                  </View>
                </Touchable>
              )
            })}
          </ScrollView>
        )}
      </View>
    </View>
  )
}

/**
 * Returns the width of each button in a row, in points. `count` is the number of buttons, `visibleCount` how many fit
 * into the row, and `width` the row's width. If not all fit, a part of the next button stays visible, which shows that
 * the row scrolls.
 * Returns 100 until the row has been measured (`width` is 0).
 */
export function getButtonWidth(count: number, visibleCount: number, width: number) {
  if (!width) return 100
  return count > visibleCount ? (width - 24) / (visibleCount + 0.5) : width / visibleCount
}

type RowLayout = {
  /** The number of buttons. */
  count: number
  /** How many buttons fit into the row. */
  visibleCount: number
  /** The width of the row in points. */
  width: number
  /** How far the row is scrolled, in points. */
  offset: number
}

/**
 * Returns the index of the button that must come to the left edge of the row after a press on the button at `index`.
 * Then the neighbour of the pressed button is visible too.
 * Returns undefined if the row needn't scroll: all buttons fit, or the pressed one isn't at an edge.
 */
export function findScrollIndex(index: number, { count, visibleCount, width, offset }: RowLayout) {
  if (count <= visibleCount) return undefined
  const itemWidth = getButtonWidth(count, visibleCount, width)
  const start = index * itemWidth
  const before = Math.floor(visibleCount / 2)
  if (start + itemWidth > offset + width - 40) return Math.max(Math.min(index - before + 1, count - visibleCount), 0)
  if (start < offset + 40) return Math.max(index - before, 0)
  return undefined
}

const styles = StyleSheet.create({
  label: { alignSelf: 'stretch', marginBottom: 12 },
  row: { height: 100, flexGrow: 0 },
  items: { flexGrow: 1, justifyContent: 'center' },
  item: { height: 100, alignItems: 'center', justifyContent: 'center' },
  square: {
    width: 68,
    height: 68,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    borderWidth: 2,
    borderColor: COLORS.transparent,
    backgroundColor: COLORS.white,
  },
  faint: { opacity: 0.6 },
})
