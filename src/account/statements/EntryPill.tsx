/*
 * Draws the small button that floats over the top right of a list and opens the other list of the
 * account. The two exported variants differ only in text, route and icon.
 */
import type { ComponentType } from 'react'
import type { IconProps } from '@/assets/drawing'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { RecordsIcon } from '@/assets/icons/RecordsIcon'
import { navigate } from '@/core/navigation'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'
import { HEADING_HEIGHT } from './sizes'

/** Shows the button that leads from the statements to the transactions. */
export const TransactionEntry = () => (
  <EntryPill label="transaction" route={ROUTES.ZolvaTransaction} Icon={RecordsIcon} />
)
/** Shows the button that leads from the transactions to the statements. */
export const EStatementEntry = () => <EntryPill label="eStatement" route={ROUTES.ZolvaStatement} Icon={DocumentIcon} />

/**
 * `label` is a text key in the `zolva` namespace, not the text itself.
 */
type EntryPillProps = { label: 'transaction' | 'eStatement'; route: RouteName; Icon: ComponentType<IconProps> }

/** Shows a button beside the first heading of a list, which opens another list. */
function EntryPill({ label, route, Icon }: EntryPillProps) {
  const style = useStyle()
  const t = useTexts('zolva')
  const { responsiveSize } = useDimensions()
  return (
    <DebouncedPressable hitSlop={8} style={style.pill} onPress={() => navigate(route)}>
      <Icon width={responsiveSize(16)} />
      <Text variant="bold" size={11} uppercase>
        {t(label)}
      </Text>
    </DebouncedPressable>
  )
}

/**
 * The absolute position takes the pill out of the column, so the list starts at the top and its
 * heading lies beside the pill. The screens render the pill before the list, so without `zIndex`
 * the list would be drawn over it.
 */
const useStyle = makeStyle(({ responsiveSize }) => {
  // Used three times, to keep the pill centred on the heading and its ends round. If a heading
  // were 52 high and nothing scaled, `top` would be (52 - 32) / 2 = 10 and the radius 16.
  const height = responsiveSize(32)
  return {
    pill: {
      position: 'absolute',
      zIndex: 20,
      top: (responsiveSize(HEADING_HEIGHT) - height) / 2,
      right: 20,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 6,
      height,
      paddingHorizontal: 12,
      borderRadius: height / 2,
      backgroundColor: COLORS.secondary_light,
    },
  }
})
