/*
 * Lets the customer browse branches by area, on a map or in a list. BranchNetwork owns both
 * choices, the area and the view. The two controls in its heading keep no state: they get the
 * current value as `selected` and report a new one through `onSelect`. The area narrows the loaded
 * branches to one list, and the view decides which component draws it. A failed load is tested
 * before missing data, so the retry notice takes precedence over the loading dots, and its button
 * runs the same `load` again.
 */
import { useMemo, useState, type ComponentType } from 'react'
import { View } from 'react-native'
import type { IconProps } from '@/assets/drawing'
import { ChevronDownIcon } from '@/assets/icons/ChevronDownIcon'
import { PinIcon } from '@/assets/icons/PinIcon'
import { RecordsIcon } from '@/assets/icons/RecordsIcon'
import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { Separator, SeparatorRounded } from '@/forms/kit/Separator'
import { useTexts, type TextKey } from '@/i18n/translator'
import { useBranches } from '@/shared/address/useBranches'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { LoadingDots } from '@/ui/feedback/LoadingDots'
import { RetryNotice } from '@/ui/feedback/RetryPage'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { BranchList } from './BranchList'
import { BranchMap } from './BranchMap'

/**
 * The order here is the order of the rows in the pop-up. Each value is also a text key, because
 * the filter shows it through `t(area)`, so a new area needs a text in `contactUs`. All but 'all'
 * are compared with a branch's `district`.
 */
const AREAS = ['all', 'hk', 'kln', 'nt'] as const
type Area = (typeof AREAS)[number]

enum LIST_TYPE {
  MAP,
  LIST,
}

/** Shows the lender's branches on a map or in a list. The customer can choose an area. */
export function BranchNetwork() {
  const t = useTexts('contactUs')
  const style = useStyle()
  // 'all' is no district but turns the filter off, so every loaded branch shows at first.
  const [area, setArea] = useState<Area>('all')
  const [view, setView] = useState(LIST_TYPE.MAP)
  const { branches, isMissing, hasFailed, load } = useBranches()
  // With 'kln', only branches whose `district` is exactly 'kln' stay, in their loaded order. The
  // memo keeps the same array until the branches or the area change, so switching the view does
  // not look like a new list to effects that depend on it.
  const list = useMemo(() => branches.filter(({ district }) => area === 'all' || district === area), [branches, area])
  // The two views are different component types, so React unmounts one and mounts the other on a
  // switch. State kept inside a view does not survive that, but the area does, because it is kept
  // here.
  const Branches = view === LIST_TYPE.MAP ? BranchMap : BranchList
  return (
    <View style={style.network}>
      <SeparatorRounded />
      <View style={style.heading}>
        <View>
          <Text size={12} color={COLORS.gray_700}>
            {t('branch_address')}
          </Text>
          <BranchDistrictFilter data={AREAS} selected={area} onSelect={setArea} />
        </View>
        <BranchView selected={view} onSelect={setView} />
      </View>
      {hasFailed ? <RetryNotice onRetry={load} /> : isMissing ? <LoadingDots /> : <Branches list={list} />}
    </View>
  )
}

type BranchDistrictFilterProps = { data?: readonly Area[]; selected: Area; onSelect: (area: Area) => void }

/**
 * Shows the chosen area as a button and offers the others in a pop-up screen. Without `data` the
 * pop-up has no rows.
 */
function BranchDistrictFilter({ data = [], selected, onSelect }: BranchDistrictFilterProps) {
  const t = useTexts('contactUs')
  const style = useStyle()
  const { BUTTON_ICON_SIZE } = useIcons()
  // Reports the area first, then leaves the pop-up. `goBack` relies on the pop-up being the screen
  // in front, which holds because only its rows call this.
  const choose = (area: Area) => {
    onSelect(area)
    goBack()
  }
  const open = () =>
    navigate(ROUTES.PopUp, {
      header: t('area'),
      showCloseIcon: true,
      // The function keeps the `selected` of the render in which the pop-up was opened. That is
      // enough for the highlight, since choosing a row closes the pop-up.
      children: () => (
        <View>
          {data.map((area, index) => (
            <View key={area}>
              {index > 0 && <Separator vert={0} />}
              <DebouncedTouchableOpacity
                aria-pressed={area === selected}
                style={style.area}
                onPress={() => choose(area)}
              >
                <Text variant="bold" color={area === selected ? COLORS.primary : COLORS.gray_900}>
                  {t(area)}
                </Text>
              </DebouncedTouchableOpacity>
            </View>
          ))}
        </View>
      ),
    })
  return (
    <DebouncedTouchableOpacity
      aria-label={`${t('area')} ${t(selected)}`}
      hitSlop={{ top: 8 }}
      style={style.filter}
      onPress={open}
    >
      <Text variant="bold" size={16}>
        {t(selected)}
      </Text>
      <ChevronDownIcon {...BUTTON_ICON_SIZE} />
    </DebouncedTouchableOpacity>
  )
}

/**
 * The order is the order on screen: map on the left, list on the right. Labels carry their own
 * namespace, so BranchView calls `useTexts` without one. They are only spoken, as the buttons show
 * nothing but icons.
 */
const VIEWS: { type: LIST_TYPE; Icon: ComponentType<IconProps>; label: TextKey }[] = [
  { type: LIST_TYPE.MAP, Icon: PinIcon, label: 'common:spoken.map' },
  { type: LIST_TYPE.LIST, Icon: RecordsIcon, label: 'common:spoken.list' },
]

type BranchViewProps = { selected: LIST_TYPE; onSelect: (type: LIST_TYPE) => void }

function BranchView({ selected, onSelect }: BranchViewProps) {
  const t = useTexts()
  const style = useStyle()
  const { ICON_SIZE_M } = useIcons()
  return (
    <View style={style.track}>
      {VIEWS.map(({ type, Icon, label }) => {
        const isSelected = type === selected
        return (
          <DebouncedTouchableOpacity
            key={type}
            aria-label={t(label)}
            aria-pressed={isSelected}
            debounceTime={200}
            style={[style.view, isSelected && style.selected]}
            onPress={() => onSelect(type)}
          >
            <Icon {...ICON_SIZE_M} color={isSelected ? COLORS.white : COLORS.primary} />
          </DebouncedTouchableOpacity>
        )
      })}
    </View>
  )
}

/**
 * On a tablet the heading is as wide as a form and centred; on a phone it has a margin of 20 at
 * each side. The track's radius of 10 less its padding of 2 gives the 8 of the buttons inside, so
 * the corners run parallel.
 */
const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  network: { flex: 1 },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingBottom: 12,
    ...(isTablet ? { width: formWidth, alignSelf: 'center' } : { paddingHorizontal: 20 }),
  },
  filter: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 36 },
  area: { minHeight: 52, alignItems: 'center', justifyContent: 'center' },
  track: { flexDirection: 'row', padding: 2, borderRadius: 10, backgroundColor: COLORS.gray_200 },
  view: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
  selected: { backgroundColor: COLORS.primary },
}))
