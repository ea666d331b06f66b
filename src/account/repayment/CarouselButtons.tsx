import { useRef, useState, type ReactNode, type Ref } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { KEEP_INPUT_FOCUS } from '@/forms/inputs/TextBox'
import { COLORS } from '@/ui/colors'
import { getSnapProps } from '@/ui/getSnapProps'
import { Touchable } from '@/ui/press/Touchable'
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
  /** How many buttons are visible at once. */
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
    const target = findScrollIndex(index, { count: items.length, noOfItems, width, offset: offset.current })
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
            role="radiogroup"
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
 * Returns the width of a button in points, if `noOfItems` buttons fit into `width`. If there are more, half of the next
 * one is visible too.
 */
export function getButtonWidth(count: number, noOfItems: number, width: number) {
  if (!width) return 100
  return count > noOfItems ? (width - 24) / (noOfItems + 0.5) : width / noOfItems
}

type RowLayout = { count: number; noOfItems: number; width: number; offset: number }

/**
 * Returns the index of the button to scroll to after a press on the one at `index`. Undefined if the row needn't
 * scroll.
 */
export function findScrollIndex(index: number, { count, noOfItems, width, offset }: RowLayout) {
  if (count <= noOfItems) return undefined
  const itemWidth = getButtonWidth(count, noOfItems, width)
  const start = index * itemWidth
  const before = Math.floor(noOfItems / 2)
  if (start + itemWidth > offset + width - 40) return Math.max(Math.min(index - before + 1, count - noOfItems), 0)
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
