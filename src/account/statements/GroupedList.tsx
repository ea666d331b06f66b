import { useMemo, type ReactElement } from 'react'
import { SectionList, View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import type { ListGroup } from './groups'
import { HEADING_HEIGHT, ROW_HEIGHT } from './sizes'

type GroupedListProps<Row> = {
  groups: ListGroup<Row>[]
  /** Returns the heading to show for a group's `title`. */
  getHeading: (title: string) => string
  /** Shows a gap with a line between the groups. */
  hasGaps?: boolean
  /** Returns the element for a row. It must be as high as `ROW_HEIGHT`. */
  renderRow: (row: Row) => ReactElement
}

const SPACE = 30

/**
 * Shows a list in groups. The heading of the current group stays at the top. Only rows near the visible part are
 * rendered.
 */
export function GroupedList<Row>({ groups, getHeading, hasGaps = false, renderRow }: GroupedListProps<Row>) {
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const places = useMemo(
    () =>
      placesOf(groups, {
        heading: responsiveSize(HEADING_HEIGHT),
        row: responsiveSize(ROW_HEIGHT),
        space: hasGaps ? SPACE : 0,
      }),
    [groups, responsiveSize, hasGaps],
  )
  return (
    <SectionList
      sections={groups}
      stickySectionHeadersEnabled
      getItemLayout={(_groups, index) => places[index] ?? { length: 0, offset: 0, index }}
      keyExtractor={(_row, index) => String(index)}
      initialNumToRender={10}
      maxToRenderPerBatch={10}
      windowSize={7}
      renderSectionHeader={({ section: { title } }) => (
        <View style={style.heading}>
          <Text role="heading" variant="bold" size={16}>
            {getHeading(title)}
          </Text>
        </View>
      )}
      renderSectionFooter={({ section }) =>
        hasGaps && section !== groups.at(-1) ? <View style={style.space} /> : null
      }
      renderItem={({ item }) => renderRow(item)}
      contentContainerStyle={style.content}
    />
  )
}

type Heights = { heading: number; row: number; space: number }

/** Returns the position of every heading, row and gap, for `getItemLayout`. */
function placesOf(groups: ListGroup<unknown>[], { heading, row, space }: Heights) {
  let offset = 0
  const lengths = groups.flatMap(({ data }, index) => [
    heading,
    ...data.map(() => row),
    index < groups.length - 1 ? space : 0,
  ])
  return lengths.map((length, index) => {
    offset += length
    return { length, offset: offset - length, index }
  })
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  content: { paddingBottom: responsiveSize(90) },
  heading: {
    height: responsiveSize(HEADING_HEIGHT),
    justifyContent: 'center',
    paddingHorizontal: 20,
    backgroundColor: COLORS.white,
  },
  space: { height: SPACE, marginHorizontal: 20, borderBottomWidth: 1, borderBottomColor: COLORS.gray_400 },
}))
