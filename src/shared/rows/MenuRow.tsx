import type { ReactNode, Ref } from 'react'
import { View } from 'react-native'
import { ChevronRightIcon } from '@/assets/icons/ChevronRightIcon'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

type MenuRowProps = {
  title: string
  icon?: ReactNode
  /** Called when the row is pressed. Without a handler, the row can't be pressed. */
  onPress?: () => void
  /** Shows a line below the row. */
  separated?: boolean
  /** Replaces the arrow at the end of the row. */
  end?: ReactNode
  /** Needed for a tutorial that points at the row. */
  ref?: Ref<View>
}

/** Shows a row of a menu that fills the screen. */
export function MenuRow({ title, icon, onPress, separated = true, end, ref }: MenuRowProps) {
  const style = useStyle()
  const { BUTTON_ICON_SIZE } = useIcons()
  const look = [style.row, separated && style.separated]
  const content = (
    <>
      {icon}
      <Text variant="semi-bold" style={style.title}>
        {title}
      </Text>
      {end ?? <ChevronRightIcon {...BUTTON_ICON_SIZE} color={COLORS.gray_600} />}
    </>
  )
  if (!onPress) {
    return (
      <View ref={ref} collapsable={false} style={look}>
        {content}
      </View>
    )
  }
  return (
    <DebouncedTouchableOpacity ref={ref} style={look} onPress={onPress}>
      {content}
    </DebouncedTouchableOpacity>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: responsiveSize(56), paddingVertical: 8 },
  separated: { borderBottomWidth: 1, borderBottomColor: COLORS.gray_300 },
  title: { flex: 1 },
}))
