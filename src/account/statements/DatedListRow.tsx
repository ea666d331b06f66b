/*
 * Lays out the row that the lists of statements and transactions share. The caller chooses the
 * icon, the title and the right end, while the date is formatted here.
 */
import { type ComponentType, type ReactNode } from 'react'
import { View } from 'react-native'
import type { IconProps } from '@/assets/drawing'
import { formatDate } from '@/core/helpers/formats'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { ROW_HEIGHT } from './sizes'

/**
 * `date` is passed unformatted. `end` keeps its own width, and the title and date take what is
 * left.
 */
type DatedListRowProps = { Icon: ComponentType<IconProps>; title: string; date: string; end: ReactNode }

/** Shows a row of a list, with an icon, a title and a date. `end` is shown on the right. */
export function DatedListRow({ Icon, title, date, end }: DatedListRowProps) {
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  return (
    <View style={style.row}>
      <View style={style.disc}>
        <Icon width={responsiveSize(22)} />
      </View>
      <View style={style.words}>
        <Text variant="bold" numberOfLines={2}>
          {title}
        </Text>
        <Text size={12} color={COLORS.gray_700}>
          {formatDate(date)}
        </Text>
      </View>
      {end}
    </View>
  )
}

/**
 * The height is fixed because `GroupedList` computes scroll positions from the same `ROW_HEIGHT`;
 * a row that grew with its text would shift all those below it. The disc is round because its
 * radius, 22, is half of 44.
 */
const useStyle = makeStyle(({ responsiveSize }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: responsiveSize(ROW_HEIGHT),
    paddingHorizontal: 20,
  },
  disc: {
    width: responsiveSize(44),
    height: responsiveSize(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: responsiveSize(22),
    backgroundColor: COLORS.secondary_50,
  },
  words: { flex: 1 },
}))
