import { View, type StyleProp, type ViewStyle } from 'react-native'
import { COLORS } from './colors'
import { makeStyle } from './dimensions'
import { Pressable } from './press/Pressable'

/** The dots lie over the bottom of the pages. */
export const DOTS_HEIGHT = 54

type PageDotsProps = {
  style?: StyleProp<ViewStyle>
  /** One title for each page, for screen readers. */
  titles: string[]
  page: number
  onPress: (page: number) => void
}

/** Shows which of several pages is visible. Pressing a dot opens its page, for users who can't swipe. */
export function PageDots({ titles, page, onPress, style: ownStyle }: PageDotsProps) {
  const style = useStyle()
  return (
    <View role="tablist" style={[style.row, ownStyle]}>
      {titles.map((title, index) => (
        <Pressable
          key={title}
          role="tab"
          aria-label={title}
          aria-selected={index === page}
          onPress={() => onPress(index)}
          style={style.touchArea}
        >
          <View style={[style.dot, index === page && style.current]} />
        </Pressable>
      ))}
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  row: { height: DOTS_HEIGHT, flexDirection: 'row', justifyContent: 'center' },
  touchArea: { justifyContent: 'center', paddingHorizontal: responsiveSize(2.5) },
  dot: {
    width: responsiveSize(10),
    height: responsiveSize(5),
    borderRadius: 12,
    backgroundColor: COLORS.gray_500,
  },
  current: { width: responsiveSize(18), backgroundColor: COLORS.primary },
}))
