import { memo } from 'react'
import { View } from 'react-native'
import { jwtSelector } from '@/account/zolvaSlice'
import { CollapseIcon } from '@/assets/icons/CollapseIcon'
import { ExpandIcon } from '@/assets/icons/ExpandIcon'
import { useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import type { ExpandedGroups } from './drawerState'
import { Menu, type MenuItem, type MenuTile } from './menu'

/** In milliseconds. Short, so that a group can be closed again at once. */
const TOGGLE_DEBOUNCE_MS = 100

type Groups = { expanded: ExpandedGroups; toggle: (label: string) => void }

/** Shows the entries of the menu. Some of them are groups that can be expanded. */
export const MenuList = memo(function MenuList(groups: Groups) {
  return Menu.map(entry =>
    'row' in entry ? (
      <Tiles key={entry.row[0]?.label} tiles={entry.row} />
    ) : (
      <Item key={entry.label} item={entry} depth={0} {...groups} />
    ),
  )
})

function Tiles({ tiles }: { tiles: MenuTile[] }) {
  const style = useStyle()
  const t = useTexts()
  const { ICON_SIZE_S } = useIcons()
  return (
    <View style={style.tiles}>
      {tiles.map(({ label, icon: Icon, onPress }) => (
        <DebouncedTouchableOpacity key={label} style={style.tile} onPress={onPress}>
          <Icon {...ICON_SIZE_S} />
          <Text variant="bold" size={12} lineHeight={1.3} align="center">
            {t(label)}
          </Text>
        </DebouncedTouchableOpacity>
      ))}
    </View>
  )
}

function Item({ item, depth, ...groups }: { item: MenuItem; depth: number } & Groups) {
  const style = useStyle()
  const t = useTexts()
  const isLoggedIn = useAppSelector(jwtSelector) !== ''
  const { ICON_SIZE_S } = useIcons()

  const { label, icon: Icon, onPress, children, switch: Switch, authed } = item
  if (authed && !isLoggedIn) return null

  const isExpanded = !!groups.expanded[label]
  const group = { 'aria-expanded': isExpanded, debounceTime: TOGGLE_DEBOUNCE_MS, onPress: () => groups.toggle(label) }
  const arrow = children && (isExpanded ? <CollapseIcon {...ICON_SIZE_S} /> : <ExpandIcon {...ICON_SIZE_S} />)
  const name = (
    <>
      <Icon {...ICON_SIZE_S} />
      <Text style={style.label}>{t(label)}</Text>
    </>
  )
  return (
    <>
      <View
        style={[style.item, depth === 0 && style.divided, depth > 0 && { paddingLeft: depth * style.indent.width }]}
      >
        {onPress ? (
          <DebouncedTouchableOpacity style={style.press} onPress={onPress}>
            {name}
          </DebouncedTouchableOpacity>
        ) : children ? (
          <DebouncedTouchableOpacity style={style.press} {...group}>
            {name}
            {arrow}
          </DebouncedTouchableOpacity>
        ) : (
          <View style={style.press}>{name}</View>
        )}
        {onPress && children && (
          <DebouncedTouchableOpacity style={style.arrow} aria-label={t(label)} {...group}>
            {arrow}
          </DebouncedTouchableOpacity>
        )}
        {Switch && <Switch aria-label={t(label)} />}
      </View>
      {isExpanded && children?.map(child => <Item key={child.label} item={child} depth={depth + 1} {...groups} />)}
    </>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  tiles: { flexDirection: 'row', paddingTop: 8, paddingHorizontal: responsiveSize(16) },
  tile: {
    flex: 1,
    minHeight: responsiveSize(96),
    marginHorizontal: responsiveSize(7),
    padding: 8,
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: COLORS.primary_50,
  },
  item: { flexDirection: 'row', alignItems: 'center', paddingRight: 20 },
  divided: { borderBottomWidth: 1, borderColor: COLORS.gray_300 },
  indent: { width: responsiveSize(24) },
  press: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: responsiveSize(8), paddingVertical: 16 },
  label: { flex: 1 },
  arrow: { alignSelf: 'stretch', justifyContent: 'center', paddingLeft: 24 },
}))
